// Every change of a room's recipients, as a change of its state. Whom a message reaches is decided here alone.
import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import { includesId, type Message } from '../messages';
import type { Audience } from './audience';
import type { Change, RoomState } from './state';

type Recipients = Pick<RoomState, 'userIds' | 'userIdsForRestore' | 'isForAnswer' | 'activeUserId'>;
type Composer = Pick<RoomState, 'actionMode' | 'displayReadlog' | 'content' | 'mediaMode'>;
type State = Recipients & Composer;

/** Outside a reply and without a selection: the default list, or in single mode that parent and the other staff. */
const usual = (activeUserId: Id | null, { userIdsBackup, staffUserIds }: Audience): Id[] =>
  activeUserId === null ? userIdsBackup : [activeUserId, ...staffUserIds];

const isComposerEmpty = ({ content, mediaMode }: Composer): boolean => content === '' && mediaMode === '';

/** What stands there when it closes is the member's own choice. */
export const pickerOpened = ({ userIds }: State): Change => ({ userIdsForRestore: userIds, isForAnswer: false });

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
  isForAnswer: false,
  ...(actionMode === 'reply' && { actionMode: null, selectedRowData: null }),
});

/** Staff answer the sender alone, in sight of the other staff. */
export function replyBegun({ extra }: Message, audience: Audience): Change {
  const { isStaff, staffUserIds } = audience;
  const withSender = includesId(staffUserIds, extra.user_id) ? staffUserIds : [...staffUserIds, extra.user_id];
  return { actionMode: 'reply', isForAnswer: true, ...(isStaff && { userIds: withSender }) };
}

/** A reminder is the one reply that is made while the reading status is shown. */
export const isReminding = ({ actionMode, displayReadlog }: Composer): boolean =>
  displayReadlog && actionMode === 'reply';

/** Edits, deletions and reminders have texts and recipients of their own, and leave the composer alone. */
export const sendsComposer = (state: Composer): boolean =>
  !isReminding(state) && (state.actionMode === null || state.actionMode === 'reply');

export const reminderBegun = (state: State, unread: Id[]): Change => ({
  actionMode: 'reply',
  userIds: unread,
  // A second try must not take the first one's recipients for the member's own.
  ...(!isReminding(state) && { userIdsForRestore: state.userIds }),
});

/**
 * No message is chosen any more. A reply, edit or reminder ends with that; a selection made in the picker stays. So do
 * the recipients of words and files that still wait: meant for one family, they must not go to all.
 */
export function messageReleased(state: State, audience: Audience): Change {
  const wasReminding = isReminding(state);
  const isEmpty = isComposerEmpty(state);
  const endsAnswer = isEmpty && (state.isForAnswer || wasReminding);
  const current = wasReminding ? state.userIdsForRestore : state.userIds;
  return {
    selectedRowData: null,
    actionMode: null,
    displayReadlog: false,
    editedText: '',
    userIds: endsAnswer ? usual(state.activeUserId, audience) : current,
    isForAnswer: state.isForAnswer && !isEmpty,
  };
}

/** The text has gone out, unless it was that of an edit, a deletion or a reminder. `mediaMode` tells whether files wait. */
export function messageSent(state: State, audience: Audience): Change {
  if (state.actionMode === 'edit' || state.actionMode === 'delete') return messageReleased(state, audience);
  const rest = sendsComposer(state) ? { ...state, content: '' } : state;
  const released = { ...messageReleased(rest, audience), content: rest.content };
  return isComposerEmpty(rest) ? { ...released, userIds: usual(state.activeUserId, audience) } : released;
}
