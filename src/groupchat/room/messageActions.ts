import { Keyboard } from 'react-native';
import type { Id } from '../../api';
import { clipboard } from '../../platform/clipboard';
import { system } from '../../platform/system';
import { askToDrop, Vibrate } from '../../shell';
import { showActionSheet, showQuestion } from '../../ui';
import { asQuote, type Message, shownText } from '../messages';
import { isOwn } from './audience';
import { _handleBookmark, isBookmarked } from './bookmarks';
import { deletionOf, hasField, isEdited, reminderOf } from './draft';
import { loadMessages } from './loading';
import { areSame, composerEmptied, draftChanged, isComposerEmpty, replyBegun } from './recipients';
import { _publishMessage } from './sending';
import { type Change, nothingChosen, type Room } from './state';

export const releaseMessage = (room: Room): void => room.update(nothingChosen);

/** The member changes what waits to be sent. */
export function changeDraft(room: Room, change: Change): void {
  room.update(change);
  room.update(draftChanged(room.state, room.audience));
}

/** Nothing that was written goes without a question. */
export const askToDiscard = ({ language, texts }: Room, drop: () => void): void =>
  askToDrop(language, drop, texts.discardAsk);

/** What waits may go. */
export function dropDraft(room: Room): void {
  if (room.state.isRecording) room._handleVoiceRecorder();
  room.update(composerEmptied(room.state, room.audience));
}

/** The button on the quote ends the edit or the reply, with its text. */
export function dropQuote(room: Room): void {
  const { edit, content } = room.state;
  const drop = () => {
    if (!edit) return changeDraft(room, { answered: null, content: '' });
    room.update({ edit: null });
    // The field can close above a recording, without losing the focus first.
    if (!hasField(room.state)) room.update({ isTyping: false });
  };
  if (edit ? isEdited(room.state) : content !== '') askToDiscard(room, drop);
  else drop();
}

/** Chooses a message, and offers what can be done with it. What is being written waits meanwhile. */
export function _onLongPress(room: Room, message: Message): void {
  if (room.state.onScroll || room.state.isSending || room.state.displayUserPicker) return;
  const chosen = asQuote(message);
  room.update({ selectedRowData: chosen });
  room.hideWheel();
  Keyboard.dismiss();
  Vibrate.vibrate(Vibrate.Type.TAP);
  _messageActionSheet(room, chosen);
}

function _messageActionSheet(room: Room, message: Message): void {
  const { texts, audience } = room;
  const mayManage = audience.isStaff && isOwn(message, audience);
  const entries = [
    { text: texts.replyMessage, run: () => reply(room, message) },
    mayManage && { text: texts.editMessage, run: () => edit(room, message) },
    mayManage && { text: texts.deleteMessage, run: () => askToDelete(room, message) },
    { text: texts.copyMessage, run: () => clipboard.setText(shownText(message.msg)) },
    mayManage && { text: texts.readlog, run: () => _onPress(room, message) },
    {
      text: isBookmarked(room, message) ? texts.cancelBookmark : texts.bookmark,
      run: () => void _handleBookmark(room, message),
    },
    { text: texts.cancel, run: () => undefined },
  ].filter((entry) => entry !== false);
  showActionSheet({
    title: texts.pleaseSelect,
    options: entries.map(({ text }) => text),
    cancelIndex: entries.length - 1,
    onChoose(index) {
      releaseMessage(room);
      entries[index]?.run();
    },
  });
}

/** Opens the reading status of the message. Who has read it since is known a moment later. */
function _onPress(room: Room, message: Message): void {
  room.update({ selectedRowData: message, displayReadlog: true });
  void loadMessages(room, 'newMessage');
}

function beginWriting(room: Room, change: Change): void {
  room.update(change);
  // Without a field no loss of focus would end the typing again.
  if (system.os === 'ios' && hasField(room.state)) room.update({ isTyping: true });
  room.after(550, () => room.focusComposer());
}

/** What waits goes along only where it stays with the same people: words for one family must not reach another. */
function reply(room: Room, message: Message): void {
  const { state, audience } = room;
  const begun = replyBegun(message, state, audience);
  const goesAlong = isComposerEmpty(state) || areSame(begun.userIds, state.userIds);
  const begin = () => {
    if (!goesAlong) dropDraft(room);
    beginWriting(room, { ...begun, edit: null });
  };
  if (goesAlong && !isEdited(state)) begin();
  else askToDiscard(room, begin);
}

function edit(room: Room, message: Message): void {
  const { message: title, cannotEdit, iGotIt } = room.texts;
  if (['photo', 'video', 'audio'].includes(message.extra.payload.mediaMode)) {
    return showQuestion({ title, message: cannotEdit, buttons: [{ text: iGotIt }] });
  }
  const begin = () => {
    // The field takes the place of the recording's time and of its stop button.
    if (room.state.isRecording) room._handleVoiceRecorder();
    beginWriting(room, { edit: { message, text: message.msg } });
  };
  if (isEdited(room.state)) askToDiscard(room, begin);
  else begin();
}

function askToDelete(room: Room, quote: Message): void {
  const { message, deleteAsk, yes, no } = room.texts;
  const remove = () => void _publishMessage(room, deletionOf(quote, room.texts));
  showQuestion({ title: message, message: deleteAsk, buttons: [{ text: yes, onPress: remove }, { text: no }] });
}

/** The button below the reading status. */
export function remind(room: Room, message: Message, remindUserIds: Id[]): void {
  if (!room.state.isSending) void _publishMessage(room, reminderOf(message, remindUserIds, room.topic, room.texts));
}
