import type { LanguageCode } from '../lib/languages';
import { uriOf, files } from '../platform/files';
import { rnLog } from '../platform/log';
import { shareSheet } from '../platform/shareSheet';
import { system } from '../platform/system';
import { showAlert } from '../ui';
import { downloadFile } from './files/downloadFile';
import { shareCopyName } from './files/shareCopy';
import { langPack } from './texts';

/** A local file as the share sheet and the gallery of the system want it. */
export const forSystem = (file: string): string => (system.os === 'android' ? uriOf(file) : file);

/** Hands a file to other apps, a remote one after its download, and says how that went. */
export async function shareResource(address: string, language: LanguageCode): Promise<void> {
  const texts = langPack[language];
  const say = (message: string, dismissable: boolean) =>
    showAlert({ title: texts.message, message, buttons: [{ text: texts.iGotIt }], dismissable });

  try {
    const file = await toShare(address);
    if (file === undefined) return;
    const answer = await shareSheet.open({ files: [file], title: 'File Sharing', subject: 'File Sharing' });
    if (answer.app && answer.message) say(texts.sharingCompleted, true);
    else rnLog('ShareRes', answer);
  } catch (error) {
    rnLog(String(error));
    say(texts.downloadFailure, false);
  }
}

async function toShare(address: string): Promise<string | undefined> {
  if (!address.startsWith('http')) return address;
  rnLog('It is internet file');
  const name = shareCopyName(address);
  if (name === undefined) return undefined;
  return forSystem(await downloadFile(address, files.folders.temporary, name));
}
