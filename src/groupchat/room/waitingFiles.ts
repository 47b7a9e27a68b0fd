import { files, pathOf } from '../../platform/files';
import { type Change, newDraftId, type RoomState } from './state';

/** The local files in the composer. */
export const waitingFiles = ({ tempUploadedFileUrl, tempVoiceFileUrl, lateFiles }: RoomState): string[] =>
  [...tempUploadedFileUrl, tempVoiceFileUrl, ...(lateFiles?.tempUploadedFileUrl ?? [])].filter(Boolean);

/** To go with each change of the room. */
export const lateFilesPlaced = ({ lateFiles, isSending, mediaMode }: RoomState): Change =>
  lateFiles && !isSending && mediaMode === '' ? { ...lateFiles, lateFiles: null, draftId: newDraftId() } : {};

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
