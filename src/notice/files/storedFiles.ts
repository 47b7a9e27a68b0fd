import type { Id } from '../../api';
import { shortTimeout, type Client } from '../../shell';
import { getInfoByUser } from '../calls';
import type { AnswerFile } from '../records';

/** The files that the school has under an answer by now; nothing when it can't be asked. */
export async function storedFiles(client: Client, noticeId: Id, answerId: Id): Promise<AnswerFile[] | undefined> {
  const response = await getInfoByUser(client, noticeId, '', shortTimeout);
  if (!response.ok) return undefined;
  const answers = response.data.item.flatMap(({ answer }) => answer);
  return answers.find(({ id }) => String(id) === String(answerId))?.file_list;
}
