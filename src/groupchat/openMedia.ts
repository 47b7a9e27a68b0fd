import { lastSegment } from '../lib/lastSegment';
import { type FileOpener, openDocument } from '../viewers';
import type { MediaKind } from './messages';

/** Shows files, local or remote, in the viewer for their kind. `index` is the photo that comes first. */
export function openMedia(
  screen: FileOpener,
  kind: MediaKind,
  uris: string[],
  { index = 0, store }: { index?: number; store?: 'app' } = {},
): void {
  const [uri] = uris;
  if (screen.closed || uri === undefined) return;
  const { navigate } = screen.navigation;
  if (kind === 'photo') navigate('GroupChatPhotoCarousel', { photos: uris, activeIndex: index, isDownload: true });
  else if (kind === 'document') _openDocument(screen, uri, store);
  else navigate('GroupChatVideoPlayer', { videos: uris, streamingVideos: [], isDownload: true, skipDownload: true });
}

function _openDocument(screen: FileOpener, uri: string, store?: 'app'): void {
  void openDocument(screen, uri, lastSegment(uri), store);
}
