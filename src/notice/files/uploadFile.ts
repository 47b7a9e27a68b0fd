import { describeFile, type Id, signedUpload, uploadedFile, type UploadedFile, type UploadFileMeta } from '../../api';
import { rnLog } from '../../platform/log';
import type { Client } from '../../shell';
import { getSignUrl } from '../calls';
import type { PageAccess } from '../pageState';
import { tell } from '../prompts';
import { langPack } from '../texts';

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

/** Uploads a file for an answer. A failure shows an alert, and resolves with nothing once that is closed. */
export async function uploadFile(page: PageAccess, answerId: Id, uri: string): Promise<SentFile | undefined> {
  const { client } = page.begin();
  const response = await page.whileBusy(() =>
    signedUpload(uri, (meta) => getPassport(client, meta, answerId), uploadedFile),
  );
  if (!client.isCurrent()) return undefined;
  if (response.ok) return { ...response.data.stored, size: response.data.meta.size };

  const { uploadOversized, uploadFail } = langPack[page.language];
  const reason = response.result === tooLarge ? uploadOversized : uploadFail;
  await new Promise<void>((resolve) => tell(page.language, reason, resolve));
  return undefined;
}
