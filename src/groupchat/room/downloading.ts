import { type DownloadRequest, fillCache } from '../cache/mediaCache';
import type { Media } from '../messages';
import { openMedia } from '../openMedia';
import type { Room } from './state';

/** Null when another download is under way. */
async function _fileDownload(room: Room, request: DownloadRequest): Promise<string[] | null> {
  if (room.state.isDownloading) return null;
  room.update({ isDownloading: true });
  const uris = await fillCache(request, (downloadPercentage) => room.update({ downloadPercentage }));
  room.update({ isDownloading: false, downloadPercentage: 0 });
  return uris;
}

/** A tap on a message's tile: its files come into the group's cache, and open from there, unless the member has gone on. */
export async function openAttachment(room: Room, { kind, urls, name }: Media, index: number): Promise<void> {
  const files = kind === 'photo' ? urls : [urls[0]];
  const uris = await _fileDownload(room, { topic: room.topic, files, name: kind === 'document' ? name : null });
  if (uris && room.navigation.isOnTop) openMedia(room, kind, uris, { index });
}
