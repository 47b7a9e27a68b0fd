import type { RefObject } from 'react';
import type { View } from 'react-native';
import { device } from '../../platform/device';
import { uriOf, files } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { system } from '../../platform/system';
import { viewCapture } from '../../platform/viewCapture';
import type { RootAccess } from '../../shell';
import { showAlert } from '../../ui';
import { downloadFile, savePhotos, shareCopyName } from '../../viewers';
import { langPack } from './texts';

const { cache, documents, library, temporary } = files.folders;

/** This tablet's gallery takes nothing from the temporary folder. */
const needsCache = device.model.toLowerCase() === 'fenpad 2';
const [downloads, snapshots] = system.os === 'ios' ? [library, library] : [needsCache ? cache : temporary, documents];

/** Saves the payment site's QR code to the gallery, or a picture of the page when the code has no file name. */
export async function saveQrCode(app: RootAccess, address: string, page: RefObject<View | null>): Promise<void> {
  const name = shareCopyName(address);
  rnLog('downloadPhoto', address);
  rnLog('downloadPhoto', name ?? `${Date.now()}.jpg`);
  if (name === undefined) return saveSnapshot(app, page);

  const file = await whileBusy(app, downloadFile(address, downloads, name));
  rnLog('downloadPhoto', file);
  if (file === null) tell(app, 'downloadFailure');
  else await saveToGallery(app, file);
}

export async function saveSnapshot(app: RootAccess, page: RefObject<View | null>): Promise<void> {
  const file = await whileBusy(app, takeSnapshot(page));
  if (file !== null) await saveToGallery(app, file);
}

async function takeSnapshot(page: RefObject<View | null>): Promise<string> {
  const picture = await viewCapture.capture(page);
  const copy = `${snapshots}/${picture.split('/').at(-1)}`;
  await files.copy(picture, copy);
  return copy;
}

/** Shows the busy overlay until the file is there; null when it can't be had. */
async function whileBusy(app: RootAccess, file: Promise<string>): Promise<string | null> {
  app.merge({ isRefreshing: true });
  const found = await file.catch(() => null);
  await app.mergeAsync({ isRefreshing: false });
  return found;
}

async function saveToGallery(app: RootAccess, file: string): Promise<void> {
  const saved = await savePhotos([uriOf(file)]).then(
    () => true,
    () => false,
  );
  if (saved) tell(app, 'downloadSuccess');
}

function tell(app: RootAccess, what: 'downloadSuccess' | 'downloadFailure'): void {
  const { message, iGotIt, [what]: text } = langPack[app.state.language];
  showAlert({ title: message, message: text, buttons: [{ text: iGotIt }], dismissable: true });
}
