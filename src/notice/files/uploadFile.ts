import { type ApiResponse, describeFile, type Id, isLost, signedUpload, uploadedFile } from '../../api';
import type { UploadedFile, UploadFileMeta } from '../../api';
import { lastSegment } from '../../lib/lastSegment';
import { sameId } from '../../lib/sameId';
import { pathOf } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { type Client, tellFailure, unknownOutcomeText } from '../../shell';
import { getSignUrl } from '../calls';
import type { PageAccess } from '../pageState';
import { lateTitle } from '../prompts';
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

interface Upload {
  answerId: Id;
  response: ApiResponse<unknown>;
  /** As the school has it; null when it can't be asked whether it has. */
  file: SentFile | undefined | null;
}

/** The uploads under way, each with its child's notice: they go on when the page closes. */
const underWay = new Map<Promise<Upload>, { client: Client; noticeId: Id }>();

/** What the notice's last page still uploads. It would go out with the signature unseen: see `showUploads`. */
export const uploadsOf = ({ opened }: PageAccess): Promise<Upload>[] =>
  [...underWay].flatMap(([upload, { client, noticeId }]) =>
    client.isCurrent() && sameId(noticeId, opened.noticeId) ? upload : [],
  );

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
    const response = await signedUpload(uri, requestGrant, uploadedFile);
    if (response.ok) return { answerId, response, file: { ...response.data.stored, size: response.data.meta.size } };
    const mayHaveArrived = isGranted && isLost(response);
    return { answerId, response, file: mayHaveArrived ? await findUpload(client, page, answerId, uri) : undefined };
  });
  underWay.set(upload, { client, noticeId: page.opened.noticeId });
  const { response, file } = await upload.finally(() => underWay.delete(upload));
  if (response.ok || file) return file ?? undefined;

  // Not there yet doesn't mean that it won't come.
  if (isGranted && isLost(response)) page.unsureAnswers.add(String(answerId));
  const { uploadOversized, uploadFail } = langPack[client.language];
  const reason = response.result === tooLarge ? uploadOversized : uploadFail;
  const text = file === null ? unknownOutcomeText(client) : reason;
  await new Promise<void>((resolve) => tellFailure(client, text, lateTitle(page), resolve));
  return undefined;
}
