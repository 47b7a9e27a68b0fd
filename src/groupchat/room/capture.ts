import { files, uriOf } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { rnLog } from '../../platform/log';
import { type LibraryOptions, type MediaKind, photoPicker, type PickerResult } from '../../platform/photoPicker';
import { showActionSheet, showMessage } from '../../ui';
import type { Room } from './state';
import { latestRoom } from './unsent';
import { withLateFiles } from './waitingFiles';

/** The media menu. A path that brings nothing leaves the waiting files as they are. */
export function _uploadActionSheet(room: Room): void {
  const { pleaseSelect, photoCamera, photoLibrary, videoCamera, videoLibrary, cancel } = room.texts;
  const paths = [_handlePhotoCamera, _handlePhotoLibrary, _handleVideoCamera, _handleVideoLibrary];
  showActionSheet({
    title: pleaseSelect,
    options: [photoCamera, photoLibrary, videoCamera, videoLibrary, cancel],
    cancelIndex: paths.length,
    onChoose: (index) => void paths[index]?.(room),
  });
}

async function _handlePhotoCamera(room: Room): Promise<void> {
  const uri = await takeWithCamera(room, 'photo');
  if (uri) attach(room, 'photo', [await reduced(uri).catch(() => uri)]);
}

async function _handleVideoCamera(room: Room): Promise<void> {
  const uri = await takeWithCamera(room, 'video');
  if (uri) attach(room, 'video', [uri]);
}

const _handlePhotoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'photo', limit: 20 });

const _handleVideoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'video' });

async function chooseFromLibrary(room: Room, options: LibraryOptions): Promise<void> {
  const result = await room.whileBusy(() => photoPicker.library(options));
  if (options.kind === 'video') rnLog('response', result);
  tellRefusal(room, result);
  const uris = result.assets?.map(({ uri }) => uri) ?? [];
  attach(room, options.kind, uris);
}

/** A photo takes a moment to reduce, in which the member may have begun to send or to record. */
function attach(opener: Room, mediaMode: MediaKind, tempUploadedFileUrl: string[]): void {
  const room = latestRoom(opener);
  if (tempUploadedFileUrl.length === 0) return;
  const isTaken = room.state.isSending || room.state.mediaMode === 'audio';
  const lateFiles = { mediaMode, tempUploadedFileUrl };
  room.update(isTaken ? { lateFiles } : withLateFiles({ lateFiles }));
}

async function takeWithCamera(room: Room, kind: MediaKind): Promise<string | undefined> {
  const source = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  await new Promise<void>((granted) => room.app._checkMultiplePermissions(source, granted));
  if (room.closed) return undefined;
  const video = { seconds: 40, videoQuality: 'medium' } as const;
  const result = await photoPicker.camera({ kind, facing: 'back', ...(kind === 'video' && video) });
  tellRefusal(room, result);
  const uri = result.assets?.[0]?.uri;
  return room.app._validateAlbumPath(source, result) && uri ? uriOf(uri) : undefined;
}

/** The camera or the library couldn't be opened, or may not be used. */
function tellRefusal({ closed, texts }: Room, { error }: PickerResult): void {
  if (error !== undefined && !closed) showMessage(texts.message, texts.noPermission, texts.iGotIt);
}

async function reduced(uri: string): Promise<string> {
  const { width } = await imageTools.size(uri);
  const photo = await imageTools.edit(uri, { resize: { width: Math.min(width, 1000) }, format: 'jpeg', quality: 0.8 });
  await files.remove(uri).catch(() => undefined);
  return photo;
}
