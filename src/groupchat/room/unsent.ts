import { hasSomethingToSend } from './draft';
import { sendsComposer } from './recipients';
import type { Change, Room, RoomState } from './state';

/**
 * Rooms that have closed, or may close, before what their composer held is sent. Their group shows it when it is opened
 * again: as being sent, so that nobody writes it a second time, or as what still waits when that has failed.
 */
const unsent = new Map<string, Room>();

const keyOf = ({ topic, audience }: Room): string => `${topic}_${audience.memberId}`;

const composerOf = (state: RoomState): Change => ({
  content: state.content,
  isSending: state.isSending,
  unsure: state.unsure,
  actionMode: state.actionMode,
  selectedRowData: state.selectedRowData,
  mediaMode: state.mediaMode,
  tempUploadedFileUrl: state.tempUploadedFileUrl,
  tempVoiceFileUrl: state.tempVoiceFileUrl,
  userIds: state.userIds,
  userIdsForRestore: state.userIdsForRestore,
  isForAnswer: state.isForAnswer,
  activeUserId: state.activeUserId,
});

/** For a room that opens. */
export function takeOverComposer(room: Room): void {
  const earlier = unsent.get(keyOf(room));
  if (!earlier) return;
  if (!earlier.state.isSending) unsent.delete(keyOf(room));
  room.update(composerOf(earlier.state));
}

/**
 * Called as the composer is sent. The returned function is called once the room holds the outcome, and shows it where the
 * composer has been taken over meanwhile.
 */
export function keepComposer(room: Room): () => void {
  if (!sendsComposer(room.state)) return () => undefined;
  unsent.set(keyOf(room), room);
  return () => {
    const opened = room.app.state.references.GroupChatRoom;
    const isShown = opened !== undefined && !opened.closed && keyOf(opened) === keyOf(room);
    if (isShown && opened !== room) opened.update(composerOf(room.state));
    if (isShown || !hasSomethingToSend(room.state)) unsent.delete(keyOf(room));
  };
}
