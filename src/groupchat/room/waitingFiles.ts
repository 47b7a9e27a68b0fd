import { files, pathOf } from '../../platform/files';
import type { RoomState } from './state';

/** The local files in the composer. */
export const waitingFiles = ({ tempUploadedFileUrl, tempVoiceFileUrl }: RoomState): string[] =>
  [...tempUploadedFileUrl, tempVoiceFileUrl].filter(Boolean);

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
