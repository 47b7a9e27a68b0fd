import { describeFile, type Id, isLost, signedUpload, uploadedFile } from '../../api';
import type { UploadedFile, UploadFileMeta } from '../../api';
import { lastSegment } from '../../lib/lastSegment';
import { sameId } from '../../lib/sameId';
import { pathOf } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { type Client, tellFailure, unknownOutcomeText } from '../../shell';
import { getSignUrl } from '../calls';
import { reload } from '../fetchNotice';
import type { PageAccess } from '../pageState';
import { lateTitle } from '../prompts';
import { langPack } from '../texts';
import { storedFiles } from './storedFiles';
import { whileAwaited } from './whileAwaited';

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

/**
 * An upload whose response was lost may have arrived: a second one would be stored beside it. Null when the school can't
 * be asked.
 */
async function findUpload(
  client: Client,
  page: PageAccess,
  answerId: Id,
  uri: string,
): Promise<SentFile | undefined | null> {
  const name = lastSegment(pathOf(uri));
  const stored = await storedFiles(client, page.opened.noticeId, answerId);
  if (!stored) return null;
  const listed = page.state.contentData.flatMap(({ answer }) => answer).flatMap(({ file_list }) => file_list);
  const found = stored.findLast(
    ({ id, file_name }) => file_name === name && !listed.some((file) => sameId(file.id, id)),
  );
  return found && { id: found.id, file: found.file, name, size: found.file_size };
}

/** The uploads under way, each with its child's notice: they go on when the page closes. */
const underWay = new Map<Promise<unknown>, string>();

const keyOf = ({ member }: Client, { opened }: PageAccess): string => `${member.id} ${opened.noticeId}`;

/** What the notice's last page still uploads. It would go out with the signature unseen: see `showUploads`. */
export const uploadsOf = (page: PageAccess): Promise<unknown>[] =>
  [...underWay].flatMap(([upload, notice]) => (notice === keyOf(page.begin().client, page) ? upload : []));

/** Waits for such uploads, and shows them. */
export async function showUploads(page: PageAccess, uploads: Promise<unknown>[]): Promise<void> {
  if (uploads.length === 0) return;
  await page.whileBusy(() => whileAwaited(page, () => Promise.all(uploads)));
  page.change({}, () => void reload(page));
}

/** Uploads a file for an answer. A failure shows an alert, and resolves with nothing once that is closed. */
export async function uploadFile(page: PageAccess, answerId: Id, uri: string): Promise<SentFile | undefined> {
  const { client } = page.begin();
  let isGranted = false;
  const requestGrant = async (meta: UploadFileMeta) => {
    const grant = await getPassport(client, meta, answerId);
    isGranted = grant.ok;
    return grant;
  };
  const upload = page.whileBusy(async () => {
    const sent = await signedUpload(uri, requestGrant, uploadedFile);
    const mayHaveArrived = isGranted && isLost(sent);
    return [sent, mayHaveArrived ? await findUpload(client, page, answerId, uri) : undefined] as const;
  });
  underWay.set(upload, keyOf(client, page));
  const [response, found] = await upload.finally(() => underWay.delete(upload));
  if (response.ok) return { ...response.data.stored, size: response.data.meta.size };
  if (found) return found;

  // Not there yet doesn't mean that it won't come.
  if (isGranted && isLost(response)) page.unsureAnswers.add(String(answerId));
  const { uploadOversized, uploadFail } = langPack[client.language];
  const reason = response.result === tooLarge ? uploadOversized : uploadFail;
  const text = found === null ? unknownOutcomeText(client) : reason;
  await new Promise<void>((resolve) => tellFailure(client, text, lateTitle(page), resolve));
  return undefined;
}
