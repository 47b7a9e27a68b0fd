import { files, uriOf } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { rnLog } from '../../platform/log';
import { type LibraryOptions, type MediaKind, photoPicker, type PickerResult } from '../../platform/photoPicker';
import { showActionSheet, showMessage } from '../../ui';
import { isComposerEmpty } from './recipients';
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

const _handlePhotoCamera = (room: Room): Promise<void> =>
  attach(room, 'photo', async () => {
    const uri = await takeWithCamera(room, 'photo');
    return uri ? [await reduced(uri).catch(() => uri)] : [];
  });

const _handleVideoCamera = (room: Room): Promise<void> =>
  attach(room, 'video', async () => {
    const uri = await takeWithCamera(room, 'video');
    return uri ? [uri] : [];
  });

const _handlePhotoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'photo', limit: 20 });

const _handleVideoLibrary = (room: Room): Promise<void> => chooseFromLibrary(room, { kind: 'video' });

const chooseFromLibrary = (room: Room, options: LibraryOptions): Promise<void> =>
  attach(room, options.kind, async () => {
    const result = await room.whileBusy(() => photoPicker.library(options));
    if (options.kind === 'video') rnLog('response', result);
    tellRefusal(room, result);
    return result.assets?.map(({ uri }) => uri) ?? [];
  });

/**
 * Until the files are there, the member may have begun to send or to record. The words beside which they were taken may even
 * have gone out: then they are still for the same people.
 */
async function attach(opener: Room, mediaMode: MediaKind, take: () => Promise<string[]>): Promise<void> {
  const { draftId, answered, userIds, activeUserId, isForAnswer: wasForAnswer } = opener.state;
  const tempUploadedFileUrl = await take();
  if (tempUploadedFileUrl.length === 0) return;
  const room = latestRoom(opener);
  const { state } = room;
  const files = { mediaMode, tempUploadedFileUrl };
  const isForAnswer = wasForAnswer || activeUserId !== state.activeUserId;
  const lateFiles = { ...files, answered, userIds, isForAnswer };
  if (state.isSending || state.mediaMode === 'audio') return room.update({ lateFiles });
  const isLate = state.draftId !== draftId && isComposerEmpty(state);
  room.update(withLateFiles({ ...state, lateFiles: isLate ? lateFiles : files }));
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
