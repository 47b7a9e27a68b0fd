import { describeFile, signedUpload, uploadedFile, type UploadedFile } from '../../api';
import { rnLog } from '../../platform/log';
import type { AppHandle } from '../../shell';
import { familyHost } from '../../shell';
import { showAlert } from '../../ui';
import { deleteFile as requestDeletion, getSignUrl } from '../calls';
import type { AnswerFile } from '../records';
import { langPack } from '../texts';

const tooLarge = 110;

export type SentFile = UploadedFile & { size: number };

/** In a preview the file stays on the phone, and is listed all the same. */
export async function pretendUpload(address: string): Promise<SentFile> {
  const { name, size, moment } = await describeFile(address);
  return { id: moment.getTime(), file: address, name, size };
}

/** Sends a file that belongs under an answer. When that fails it says why, and gives nothing once it has been read. */
export async function uploadFile(
  app: AppHandle,
  answerId: string | number,
  address: string,
): Promise<SentFile | undefined> {
  await app.mergeAsync({ isRefreshing: true });
  const { asyncStorage } = app.state;
  const answer = await signedUpload(
    address,
    async (meta) => {
      const { name, size, type } = meta;
      rnLog('kickBox', { name, size, type, mc_id: answerId, user_id: asyncStorage.id });
      const grant = await getSignUrl(familyHost(app.state), asyncStorage.access_token, meta, answerId, asyncStorage.id);
      rnLog('kickBox', { result: grant.result });
      return grant;
    },
    uploadedFile,
  );
  await app.mergeAsync({ isRefreshing: false });
  if (answer.ok) return { ...answer.data.stored, size: answer.data.meta.size };

  const { message, uploadOversized, uploadFail, iGotIt } = langPack[app.state.language];
  const reason = answer.result === tooLarge ? uploadOversized : uploadFail;
  await new Promise<void>((read) =>
    showAlert({ title: message, message: reason, buttons: [{ text: iGotIt, onPress: read }] }),
  );
  return undefined;
}

/** Deletes a file at the school. One that couldn't be deleted stays listed. */
export async function deleteFile(app: AppHandle, answerId: string | number, file: AnswerFile): Promise<boolean> {
  await app.mergeAsync({ isRefreshing: true });
  const answer = await requestDeletion(familyHost(app.state), app.state.asyncStorage.access_token, answerId, file);
  rnLog('deleteFile', { result: answer.result });
  await app.mergeAsync({ isRefreshing: false });
  return answer.ok;
}
