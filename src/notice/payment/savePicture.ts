import type { RefObject } from 'react';
import type { View } from 'react-native';
import { lastSegment } from '../../lib/lastSegment';
import { device } from '../../platform/device';
import { uriOf, files } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { system } from '../../platform/system';
import { viewCapture } from '../../platform/viewCapture';
import { type Client, maySavePhotos, type ScreenBase } from '../../shell';
import { showAlert } from '../../ui';
import { downloadFile, savePhotos, shareCopyName } from '../../viewers';
import { langPack } from './texts';

const { cache, documents, library, temporary } = files.folders;

/** This tablet's gallery takes nothing from the temporary folder. */
const needsCache = device.model.toLowerCase() === 'fenpad 2';
const [downloads, snapshots] = system.os === 'ios' ? [library, library] : [needsCache ? cache : temporary, documents];

type Page = Pick<ScreenBase<'NewNoticePaymentWebView'>, 'begin' | 'unlessRunning' | 'whileBusy'>;

/** Saves the payment site's QR code to the gallery, or a snapshot of the page when the code has no file name. */
export function saveQrCode(page: Page, url: string, area: RefObject<View | null>): Promise<void> {
  const name = shareCopyName(url);
  rnLog('downloadPhoto', url);
  rnLog('downloadPhoto', name ?? `${Date.now()}.jpg`);
  if (name === undefined) return saveSnapshot(page, area);

  return saveToGallery(page, () => downloadFile(url, downloads, name));
}

export const saveSnapshot = (page: Page, area: RefObject<View | null>): Promise<void> =>
  saveToGallery(page, () => takeSnapshot(area));

async function takeSnapshot(area: RefObject<View | null>): Promise<string> {
  const picture = await viewCapture.capture(area);
  const copy = `${snapshots}/${lastSegment(picture)}`;
  await files.copy(picture, copy);
  return copy;
}

const saveToGallery = (page: Page, getFile: () => Promise<string>): Promise<void> =>
  page.unlessRunning('save', async () => {
    const { client } = page.begin();
    if (!(await maySavePhotos(client.language))) return;
    const file = await page.whileBusy(() => getFile().catch(() => null));
    rnLog('downloadPhoto', file);
    // One child's code must not turn up in the gallery while the parent pays for another.
    if (!client.isCurrent()) return;
    const isSaved = file !== null && (await savePhotos([uriOf(file)])).length === 0;
    tell(client, isSaved ? 'downloadSuccess' : 'downloadFailure');
  });

function tell(client: Client, outcome: 'downloadSuccess' | 'downloadFailure'): void {
  const { message, iGotIt, [outcome]: text } = langPack[client.language];
  if (client.isCurrent()) showAlert({ title: message, message: text, buttons: [{ text: iGotIt }], dismissable: true });
}
