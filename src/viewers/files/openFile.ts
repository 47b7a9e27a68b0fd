import { extensionOf } from '../../lib/extensionOf';
import { withoutQuery } from '../../lib/withoutQuery';
import { documentViewer } from '../../platform/documentViewer';
import { files, isLocal } from '../../platform/files';
import { links } from '../../platform/links';
import { rnLog } from '../../platform/log';
import { system } from '../../platform/system';
import type { RouteName, ScreenBase } from '../../shell';
import { showToast } from '../../ui';
import { langPack } from '../texts';
import { downloadFile } from './downloadFile';
import { fileKind } from './fileKind';

/** So long a slow phone may need to show what it has opened, in milliseconds. */
const launchTime = 1000;

/** The screen that opens a file. Once it has closed, nothing opens and no overlay stays. */
export type FileOpener = Pick<ScreenBase<RouteName>, 'closed' | 'language' | 'whileBusy'> & {
  navigation: Pick<ScreenBase<RouteName>['navigation'], 'navigate'>;
};

interface OpenOptions {
  /** Off, an "mp3" opens nothing. */
  playsSound?: boolean;
  /** A photo's uri gets a time stamp, so that no earlier file of that name is shown from the cache. */
  reloadsPhoto?: boolean;
}

/** Shows a file, local or remote, in the viewer for its kind. What the app can't show is left to the phone. */
export async function openFile(screen: FileOpener, uri: string, options: OpenOptions = {}): Promise<void> {
  if (screen.closed) return;
  const { playsSound = true, reloadsPhoto = true } = options;
  const { navigate } = screen.navigation;
  const file = withoutQuery(uri);
  switch (fileKind(file)) {
    case 'photo': {
      // A remote url's query may be its signature.
      const photos = [reloadsPhoto && file === uri && !uri.startsWith('data:') ? `${uri}?${Date.now()}` : uri];
      return navigate('GroupChatPhotoCarousel', { photos, activeIndex: 0, isDownload: true });
    }
    case 'media':
      if (!playsSound && extensionOf(file) === 'mp3') return;
      return navigate('GroupChatVideoPlayer', {
        videos: [uri],
        streamingVideos: [],
        isDownload: true,
        skipDownload: true,
      });
    case 'pdf':
      return navigate('PDFViewer', { pdfUrl: uri, isDownload: true });
    default:
      return openDocument(screen, uri, `Document.${extensionOf(file)}`);
  }
}

/**
 * The screen whose document is being opened outside the app, where a second tap would open it again. Not a send: Back still
 * asks for what was typed.
 */
let opener: FileOpener | null = null;

/**
 * Shows a document outside the app, or says that nothing does. Android hands a remote one to the system as it is, and
 * searches its store when no app takes it. The viewer of iOS shows local files only, so a remote one is downloaded under
 * `name` first.
 */
export async function openDocument(
  screen: FileOpener,
  uri: string,
  name: string,
  store: keyof typeof storeSearch = 'page',
): Promise<void> {
  if (opener && !opener.closed) return;
  opener = screen;
  try {
    if (isLocal(uri)) await documentViewer.open(uri);
    else if (system.os === 'ios') await downloadAndOpen(screen, uri, name);
    else if (/^https?:\/\//i.test(uri)) await links.open(uri);
  } catch (error) {
    rnLog('openDocument', String(error));
    const tell = () => showToast({ kind: 'error', text: langPack[screen.language].noViewer });
    if (system.os === 'android') await searchStore(store, extensionOf(withoutQuery(uri))).catch(tell);
    else tell();
  } finally {
    setTimeout(() => {
      if (opener === screen) opener = null;
    }, launchTime);
  }
}

async function downloadAndOpen(screen: FileOpener, url: string, name: string): Promise<void> {
  const folder = `${files.folders.temporary}/documents`;
  const file = await screen.whileBusy(() => downloadFile(url, folder, name).catch(() => undefined));
  if (screen.closed) return;
  if (file === undefined) showToast({ kind: 'error', text: langPack[screen.language].notOpened });
  else await documentViewer.open(file);
}

/** The store's search on its web page, and in its own app. */
const storeSearch = { page: 'https://play.google.com/store/search', app: 'market://search' };

const searchStore = (store: keyof typeof storeSearch, extension: string) =>
  links.open(`${storeSearch[store]}?q=${encodeURIComponent(extension)}&c=apps`);
