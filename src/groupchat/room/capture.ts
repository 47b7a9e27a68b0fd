import { files, uriOf } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { rnLog } from '../../platform/log';
import { type MediaKind, photoPicker } from '../../platform/photoPicker';
import { showActionSheet, showMessage } from '../../ui';
import type { Room } from './state';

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
  if (uri) attach(room, 'photo', await reduced(uri).then((photo) => [photo], nothing));
}

async function _handleVideoCamera(room: Room): Promise<void> {
  const uri = await takeWithCamera(room, 'video');
  if (uri) attach(room, 'video', [uri]);
}

async function _handlePhotoLibrary(room: Room): Promise<void> {
  attach(room, 'photo', await takeFromLibrary(room, 'photo', 20));
}

async function _handleVideoLibrary(room: Room): Promise<void> {
  attach(room, 'video', await takeFromLibrary(room, 'video'));
}

async function takeFromLibrary(room: Room, kind: MediaKind, limit = 1): Promise<string[]> {
  const result = await room.whileBusy(() => photoPicker.library({ kind, limit }));
  rnLog('response', result);
  if (result.error !== undefined) room.app._validateAlbumPath(`${kind}Album`, result);
  return result.assets?.map(({ uri }) => uri) ?? [];
}

const nothing = (): string[] => [];

/** A photo takes a moment to reduce, in which the member may have begun to send or to record. */
function attach(room: Room, mediaMode: MediaKind, tempUploadedFileUrl: string[]): void {
  const { isSending, isRecording, tempVoiceFileUrl } = room.state;
  if (tempUploadedFileUrl.length === 0 || isSending || isRecording || tempVoiceFileUrl) return;
  room.update({ mediaMode, tempUploadedFileUrl });
}

async function takeWithCamera(room: Room, kind: MediaKind): Promise<string | undefined> {
  const source = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  await new Promise<void>((granted) => room.app._checkMultiplePermissions(source, granted));
  if (room.closed) return undefined;
  const video = { seconds: 40, videoQuality: 'medium' } as const;
  const result = await photoPicker.camera({ kind, facing: 'back', ...(kind === 'video' && video) });
  if (room.closed) return undefined;
  const { message, noPermission, iGotIt } = room.texts;
  if (result.error?.includes('permissions not granted')) showMessage(message, noPermission, iGotIt);
  const uri = result.assets?.[0]?.uri;
  return room.app._validateAlbumPath(source, result) && uri ? uriOf(uri) : undefined;
}

async function reduced(uri: string): Promise<string> {
  const { width } = await imageTools.size(uri);
  const photo = await imageTools.edit(uri, { resize: { width: Math.min(width, 1000) }, format: 'jpeg', quality: 0.8 });
  await files.remove(uri).catch(() => undefined);
  return photo;
}
