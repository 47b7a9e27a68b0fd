import { extensionOf } from '../../lib/extensionOf';
import { documentViewer } from '../../platform/documentViewer';
import { files, isLocal } from '../../platform/files';
import { links } from '../../platform/links';
import { log } from '../../platform/log';
import { system } from '../../platform/system';
import type { RootAccess } from '../../shell';
import type { PdfViewerParams, PhotoViewerParams, VideoPlayerParams } from '../params';
import { downloadFile } from './downloadFile';
import { fileKind } from './fileKind';

/** Shows a file, local or remote, in the viewer for its kind. One that the app can't show opens nothing. */
export async function openFile(app: RootAccess, address: string): Promise<void> {
  const show = (route: string, params: object) => app.state.navigator?.navigate(route, { ...params });
  switch (fileKind(address)) {
    case 'photo': {
      const photos = [`${address}?${Date.now()}`];
      return show('GroupChatPhotoCarousel', { photos, activeIndex: 0, isDownload: true } satisfies PhotoViewerParams);
    }
    case 'media': {
      const more = { streamingVideos: [], isDownload: true, skipDownload: true };
      return show('GroupChatVideoPlayer', { videos: [address], ...more } satisfies VideoPlayerParams);
    }
    case 'pdf':
      return show('PDFViewer', { pdfUrl: address, isDownload: true } satisfies PdfViewerParams);
    case 'document':
      return openDocument(app, address, `Document.${extensionOf(address)}`);
  }
}

/**
 * Shows a document outside the app, a remote one under the given name. Where Android has no app for it, its store is
 * searched for one.
 */
export async function openDocument(app: RootAccess, address: string, name: string): Promise<void> {
  try {
    await documentViewer.open(isLocal(address) ? address : await fetchDocument(app, address, name));
  } catch (error) {
    log('openDocument', String(error));
    if (system.os === 'android') await searchStore(extensionOf(address)).catch(() => undefined);
  }
}

async function fetchDocument(app: RootAccess, address: string, name: string): Promise<string> {
  app.merge({ isRefreshing: true });
  try {
    return await downloadFile(address, `${files.folders.temporary}/documents`, name);
  } finally {
    app.merge({ isRefreshing: false });
  }
}

const searchStore = (extension: string) =>
  links.open(`https://play.google.com/store/search?q=${encodeURIComponent(extension)}&c=apps`);
