import { files, uriOf } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { rnLog } from '../../platform/log';
import {
  isNotPermitted,
  type LibraryOptions,
  type MediaKind,
  photoPicker,
  type PickerResult,
} from '../../platform/photoPicker';
import { askToDrop } from '../../shell';
import { showActionSheet, showMessage } from '../../ui';
import { changeDraft } from './messageActions';
import { areSame } from './recipients';
import { newDraftId, type Room, type RoomState } from './state';
import { latestRoom } from './unsent';

/** The media menu. A path that brings nothing leaves the waiting files as they are. */
export function _uploadActionSheet(room: Room): void {
  const { pleaseSelect, photoCamera, photoLibrary, videoCamera, videoLibrary, cancel } = room.texts;
  const paths = [_handlePhotoCamera, _handlePhotoLibrary, _handleVideoCamera, _handleVideoLibrary];
  showActionSheet({
    title: pleaseSelect,
    options: [photoCamera, photoLibrary, videoCamera, videoLibrary, cancel],
    cancelIndex: paths.length,
    onChoose(index) {
      const path = paths[index];
      if (!path) return;
      const take = () => void path(room);
      const { isFromCamera, tempUploadedFileUrl } = room.state;
      // Before the next one is taken, which a "No" would lose.
      if (isFromCamera && tempUploadedFileUrl.length > 0) askToDrop(room.language, take, room.texts.replaceAsk);
      else take();
    },
  });
}

const _handlePhotoCamera = (room: Room): Promise<void> => takeWithCamera(room, 'photo');

const _handleVideoCamera = (room: Room): Promise<void> => takeWithCamera(room, 'video');

const _handlePhotoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'photo', limit: 20 });

const _handleVideoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'video' });

const chooseFromLibrary = (room: Room, options: LibraryOptions): Promise<void> =>
  attach(room, { mediaMode: options.kind, isFromCamera: false }, async () => {
    const result = await room.whileBusy(() => photoPicker.library(options));
    if (options.kind === 'video') rnLog('response', result);
    tellRefusal(room, result);
    // One that could not be fetched from the cloud, too.
    if (result.error !== undefined && !room.closed)
      room.app._validateAlbumPath(options.kind === 'photo' ? 'photoAlbum' : 'videoAlbum', result);
    return result.assets?.map(({ uri }) => uri) ?? [];
  });

async function takeWithCamera(room: Room, kind: MediaKind): Promise<void> {
  const source = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  await new Promise<void>((granted) => room.app._checkMultiplePermissions(source, granted));
  await attach(room, { mediaMode: kind, isFromCamera: true }, async () => {
    const video = { seconds: 40, videoQuality: 'medium' } as const;
    const result = await photoPicker.camera({ kind, facing: 'back', ...(kind === 'video' && video) });
    tellRefusal(room, result);
    const uri = result.assets?.[0]?.uri;
    if (!room.app._validateAlbumPath(source, result) || !uri) return [];
    const file = uriOf(uri);
    return [kind === 'photo' ? await reduced(file).catch(() => file) : file];
  });
}

/**
 * Brings files into the composer. They belong to the words beside them and to those whom they are for, so nothing goes out
 * until they are there. That may take minutes, or never end: who leaves the room can write on, and gets them only where they
 * still go to the same people.
 */
async function attach(
  opener: Room,
  origin: Pick<RoomState, 'mediaMode' | 'isFromCamera'>,
  take: () => Promise<string[]>,
): Promise<void> {
  if (opener.closed || opener.state.isSending || opener.state.isRecording) return;
  const { userIds } = opener.state;
  opener.update({ isSending: true });
  const unlock = opener.keep(() => opener.update({ isSending: false }));
  const tempUploadedFileUrl = await take().catch(() => []);
  unlock();
  const room = latestRoom(opener);
  const { isSending, mediaMode: waiting } = room.state;
  if (tempUploadedFileUrl.length === 0 || isSending || waiting === 'audio') return;
  if (room !== opener && (waiting || !areSame(userIds, room.state.userIds))) return;
  changeDraft(room, { ...origin, tempUploadedFileUrl, draftId: newDraftId() });
}

/** The camera or the library may not be used. `_validateAlbumPath` tells of other failures. */
function tellRefusal({ closed, texts }: Room, { error }: PickerResult): void {
  if (isNotPermitted(error) && !closed) showMessage(texts.message, texts.noPermission, texts.iGotIt);
}

async function reduced(uri: string): Promise<string> {
  const { width } = await imageTools.size(uri);
  const photo = await imageTools.edit(uri, { resize: { width: Math.min(width, 1000) }, format: 'jpeg', quality: 0.8 });
  await files.remove(uri).catch(() => undefined);
  return photo;
}
