import { extensionOf } from '../../lib/extensionOf';
import { withoutQuery } from '../../lib/withoutQuery';
import { documentViewer } from '../../platform/documentViewer';
import { files, isLocal } from '../../platform/files';
import { links } from '../../platform/links';
import { rnLog } from '../../platform/log';
import { system } from '../../platform/system';
import type { RootAccess, Destination, Routes } from '../../shell';
import { showToast } from '../../ui';
import type { PdfViewerParams, PhotoViewerParams, VideoPlayerParams } from '../params';
import { langPack } from '../texts';
import { downloadFile } from './downloadFile';
import { fileKind } from './fileKind';

/** Shows a file, local or remote, in the viewer for its kind. One that the app can't show opens nothing. */
export async function openFile(app: RootAccess, address: string): Promise<void> {
  const show = (...destination: Destination<Routes>) => app.state.navigator?.navigate(...destination);
  const file = withoutQuery(address);
  switch (fileKind(file)) {
    case 'photo': {
      // What a remote address has after its "?" may be the leave to read it.
      const photos = [file === address ? `${address}?${Date.now()}` : address];
      return show('GroupChatPhotoCarousel', { photos, activeIndex: 0, isDownload: true } satisfies PhotoViewerParams);
    }
    case 'media': {
      const more = { streamingVideos: [], isDownload: true, skipDownload: true };
      return show('GroupChatVideoPlayer', { videos: [address], ...more } satisfies VideoPlayerParams);
    }
    case 'pdf':
      return show('PDFViewer', { pdfUrl: address, isDownload: true } satisfies PdfViewerParams);
    case 'document':
      return openDocument(app, address, `Document.${extensionOf(file)}`);
  }
}

/**
 * Shows a document outside the app, a remote one under the given name. Where Android has no app for it, its store is
 * searched for one.
 */
export async function openDocument(app: RootAccess, address: string, name: string): Promise<void> {
  const file = isLocal(address) ? address : await fetchDocument(app, address, name);
  if (file === undefined) return;
  try {
    await documentViewer.open(file);
  } catch (error) {
    rnLog('openDocument', String(error));
    if (system.os === 'android') await searchStore(extensionOf(file)).catch(() => undefined);
  }
}

/** Says so when the document can't be had. */
async function fetchDocument(app: RootAccess, address: string, name: string): Promise<string | undefined> {
  app.merge({ isRefreshing: true });
  const file = await downloadFile(address, `${files.folders.temporary}/documents`, name).catch(() => undefined);
  app.merge({ isRefreshing: false });
  if (file === undefined) showToast({ kind: 'error', text: langPack[app.state.language].notOpened });
  return file;
}

const searchStore = (extension: string) =>
  links.open(`https://play.google.com/store/search?q=${encodeURIComponent(extension)}&c=apps`);
