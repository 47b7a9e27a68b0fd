import { uriOf, files } from '../platform/files';
import { rnLog } from '../platform/log';
import { shareSheet } from '../platform/shareSheet';
import { system } from '../platform/system';
import type { Operation } from '../shell';
import { showAlert } from '../ui';
import { downloadFile } from './files/downloadFile';
import { shareCopyName } from './files/shareCopy';
import { langPack } from './texts';

/** A local file as the share sheet and the gallery of the system want it. */
export const forSystem = (file: string): string => (system.os === 'android' ? uriOf(file) : file);

/** Hands a file to other apps, a remote one after its download, and says how that went; not once its viewer has closed. */
export async function shareResource(uri: string, { client, isStale }: Operation): Promise<void> {
  const texts = langPack[client.language];
  const say = (message: string, dismissable: boolean) =>
    showAlert({ title: texts.message, message, buttons: [{ text: texts.iGotIt }], dismissable });

  try {
    const file = await toShare(uri);
    if (file === undefined || isStale()) return;
    const result = await shareSheet.open({ files: [file], title: 'File Sharing', subject: 'File Sharing' });
    if (result.app && result.message) say(texts.sharingCompleted, true);
    else rnLog('ShareRes', result);
  } catch (error) {
    rnLog(String(error));
    if (!isStale()) say(texts.downloadFailure, false);
  }
}

async function toShare(uri: string): Promise<string | undefined> {
  if (!uri.startsWith('http')) return uri;
  rnLog('It is internet file');
  const name = shareCopyName(uri);
  if (name === undefined) return undefined;
  return forSystem(await downloadFile(uri, files.folders.temporary, name));
}
