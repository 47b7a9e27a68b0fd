import { describeFile, type Id, isLost, signedUpload, uploadedFile } from '../../api';
import type { UploadedFile, UploadFileMeta } from '../../api';
import { lastSegment } from '../../lib/lastSegment';
import { sameId } from '../../lib/sameId';
import { pathOf } from '../../platform/files';
import { rnLog } from '../../platform/log';
import type { Client } from '../../shell';
import { getSignUrl } from '../calls';
import type { PageAccess } from '../pageState';
import { tell } from '../prompts';
import { langPack } from '../texts';
import { storedFiles } from './storedFiles';

const tooLarge = 110;

export type SentFile = UploadedFile & { size: number };

/** In a preview the file stays on the phone, and is listed all the same. */
export async function pretendUpload(uri: string): Promise<SentFile> {
  const { name, size, moment } = await describeFile(uri);
  return { id: moment.getTime(), file: uri, name, size };
}

async function getPassport(client: Client, meta: UploadFileMeta, answerId: Id) {
  const { name, size, type } = meta;
  rnLog('kickBox', { name, size, type, mc_id: answerId, user_id: client.member.id });
  const grant = await getSignUrl(client, meta, answerId);
  rnLog('kickBox', { result: grant.result });
  return grant;
}

/** An upload whose response was lost may have arrived: a second one would be stored beside it. */
async function findUpload(client: Client, page: PageAccess, answerId: Id, uri: string): Promise<SentFile | undefined> {
  const name = lastSegment(pathOf(uri));
  const stored = await storedFiles(client, page.opened.noticeId, answerId);
  const listed = page.state.contentData.flatMap(({ answer }) => answer).flatMap(({ file_list }) => file_list);
  const found = stored?.findLast(
    ({ id, file_name }) => file_name === name && !listed.some((file) => sameId(file.id, id)),
  );
  return found && { id: found.id, file: found.file, name, size: found.file_size };
}

/** Uploads a file for an answer. A failure shows an alert, and resolves with nothing once that is closed. */
export async function uploadFile(page: PageAccess, answerId: Id, uri: string): Promise<SentFile | undefined> {
  const { client } = page.begin();
  const [response, found] = await page.whileBusy(async () => {
    const upload = await signedUpload(uri, (meta) => getPassport(client, meta, answerId), uploadedFile);
    return [upload, isLost(upload) ? await findUpload(client, page, answerId, uri) : undefined] as const;
  });
  if (!client.isCurrent()) return undefined;
  if (response.ok) return { ...response.data.stored, size: response.data.meta.size };
  if (found) return found;

  const { uploadOversized, uploadFail } = langPack[page.language];
  const reason = response.result === tooLarge ? uploadOversized : uploadFail;
  await new Promise<void>((resolve) => tell(page.language, reason, resolve));
  return undefined;
}
