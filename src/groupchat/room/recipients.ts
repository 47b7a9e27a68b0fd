// Every change of a room's recipients, as a change of its state. Whom a message reaches is decided here alone.
import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import { includesId, type Message } from '../messages';
import type { Audience } from './audience';
import type { Change, RoomState } from './state';

type State = Pick<RoomState, 'userIds' | 'userIdsForRestore' | 'activeUserId' | 'actionMode' | 'displayReadlog'>;

/** Outside a reply and without a selection: the default list, or in single mode that parent and the other staff. */
const usual = (activeUserId: Id | null, { userIdsBackup, staffUserIds }: Audience): Id[] =>
  activeUserId === null ? userIdsBackup : [activeUserId, ...staffUserIds];

export const pickerOpened = ({ userIds }: State): Change => ({ userIdsForRestore: userIds });

export const pickerCancelled = ({ userIdsForRestore }: State): Change => ({ userIds: userIdsForRestore });

export const parentToggled = ({ userIds }: State, id: Id): Change => ({
  userIds: includesId(userIds, id) ? userIds.filter((other) => !sameId(other, id)) : [...userIds, id],
});

/** The staff always stay. */
export const allToggled = (mode: 'select' | 'deselect', audience: Audience): Change => ({
  userIds: mode === 'select' ? audience.userIdsBackup : audience.staffUserIds,
});

/** A row of the wheel; null for all parents. It ends a reply, whose quote would else go to people it wasn't for. */
export const modeChosen = ({ actionMode }: State, activeUserId: Id | null, audience: Audience): Change => ({
  activeUserId,
  userIds: usual(activeUserId, audience),
  ...(actionMode === 'reply' && { actionMode: null, selectedRowData: null }),
});

/** Staff answer the sender alone, in sight of the other staff. */
export function answerBegun(mode: 'reply' | 'edit', { extra }: Message, audience: Audience): Change {
  const { isStaff, staffUserIds } = audience;
  const withSender = includesId(staffUserIds, extra.user_id) ? staffUserIds : [...staffUserIds, extra.user_id];
  return { actionMode: mode, ...(isStaff && { userIds: withSender }) };
}

export const reminderBegun = (unread: Id[]): Change => ({ actionMode: 'reply', userIds: unread });

/** A reminder is the one reply that is made while the reading status is shown. */
export const isReminding = ({ actionMode, displayReadlog }: State): boolean => displayReadlog && actionMode === 'reply';

/** No message is chosen any more. A reply, edit or reminder ends with that; a selection made in the picker stays. */
export function messageReleased(state: State, audience: Audience): Change {
  const wasAnswering = state.actionMode === 'reply' || state.actionMode === 'edit';
  return {
    selectedRowData: null,
    actionMode: null,
    displayReadlog: false,
    ...(wasAnswering && { userIds: usual(state.activeUserId, audience) }),
    ...(isReminding(state) && { content: '' }),
  };
}

export const messageSent = (state: State, audience: Audience): Change => ({
  ...messageReleased(state, audience),
  userIds: usual(state.activeUserId, audience),
});
