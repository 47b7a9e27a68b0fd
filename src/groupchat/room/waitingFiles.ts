import { files, pathOf } from '../../platform/files';
import { isComposerEmpty, narrower } from './recipients';
import { type Change, newDraftId, type RoomState } from './state';

/** The local files in the composer. */
export const waitingFiles = ({ tempUploadedFileUrl, tempVoiceFileUrl, lateFiles }: RoomState): string[] =>
  [...tempUploadedFileUrl, tempVoiceFileUrl, ...(lateFiles?.tempUploadedFileUrl ?? [])].filter(Boolean);

export const withLateFiles = ({ lateFiles, userIds }: Pick<RoomState, 'lateFiles' | 'userIds'>): Change =>
  lateFiles
    ? { ...lateFiles, userIds: narrower(lateFiles.userIds ?? userIds, userIds), lateFiles: null, draftId: newDraftId() }
    : {};

/** To go with each change of the room. Words that couldn't be sent go alone: they may have arrived all the same. */
export const lateFilesIn = (state: RoomState): Change =>
  !state.isSending && isComposerEmpty(state) ? withLateFiles(state) : {};

/** The phone's gallery may hand over the person's own file. */
const isCopy = (file: string): boolean =>
  Object.values(files.folders).some((folder) => pathOf(file).includes(`${folder}/`));

/** What has left the composer was sent or discarded, or gave way to a smaller video. */
export function removeCopies(waited: readonly string[], state: RoomState): void {
  const waiting = waitingFiles(state);
  for (const file of waited) {
    if (!waiting.includes(file) && isCopy(file)) void files.remove(file).catch(() => undefined);
  }
}
