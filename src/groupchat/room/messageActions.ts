import { Keyboard } from 'react-native';
import type { Id } from '../../api';
import { clipboard } from '../../platform/clipboard';
import { system } from '../../platform/system';
import { Vibrate } from '../../shell';
import { showActionSheet, showQuestion } from '../../ui';
import { asQuote, type Message, shownText } from '../messages';
import { isOwn } from './audience';
import { _handleBookmark, isBookmarked } from './bookmarks';
import { hasField } from './draft';
import { messageReleased, reminderBegun, replyBegun } from './recipients';
import { _publishMessage } from './sending';
import type { Change, Room } from './state';

export function releaseMessage(room: Room): void {
  room.update(messageReleased(room.state, room.audience));
  // The field of an edit can close above a recording, without losing the focus first.
  if (!hasField(room.state)) room.update({ isTyping: false });
}

/** The member changes what waits to be sent. When nothing is left of a reply that has ended, its recipients go too. */
export function changeDraft(room: Room, change: Change): void {
  room.update({ ...change, unsure: null });
  if (room.state.isForAnswer && !room.state.selectedRowData) releaseMessage(room);
}

/** The same, and the typed text goes too: that of the edit, if there is one. */
export function cancelAction(room: Room): void {
  if (room.state.actionMode !== 'edit') room.update({ content: '' });
  releaseMessage(room);
}

/** Chooses a message, in place of one that was being answered, and offers what can be done with it. */
export function _onLongPress(room: Room, message: Message): void {
  if (room.state.onScroll || room.state.isSending || room.state.displayUserPicker) return;
  const chosen = asQuote(message);
  releaseMessage(room);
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
    { text: texts.replyMessage, run: () => beginWriting(room, { ...replyBegun(message, audience), content: '' }) },
    mayManage && { text: texts.editMessage, run: () => edit(room, message) },
    mayManage && { text: texts.deleteMessage, run: () => askToDelete(room) },
    { text: texts.copyMessage, run: () => copy(room, message) },
    mayManage && { text: texts.readlog, run: () => _onPress(room) },
    { text: isBookmarked(room, message) ? texts.cancelBookmark : texts.bookmark, run: () => bookmark(room, message) },
    { text: texts.cancel, run: () => cancelAction(room) },
  ].filter((entry) => entry !== false);
  showActionSheet({
    title: texts.pleaseSelect,
    options: entries.map(({ text }) => text),
    cancelIndex: entries.length - 1,
    onChoose: (index) => entries[index]?.run(),
  });
}

/** Opens the reading status of the chosen message. */
const _onPress = (room: Room): void => room.update({ displayReadlog: true });

function beginWriting(room: Room, change: Change): void {
  room.update(change);
  // Without a field no loss of focus would end the typing again.
  if (system.os === 'ios' && hasField(room.state)) room.update({ isTyping: true });
  room.after(550, () => room.focusComposer());
}

function edit(room: Room, message: Message): void {
  const { message: title, cannotEdit, iGotIt } = room.texts;
  if (['photo', 'video', 'audio'].includes(message.extra.payload.mediaMode)) {
    return showQuestion({
      title,
      message: cannotEdit,
      buttons: [{ text: iGotIt, onPress: () => releaseMessage(room) }],
    });
  }
  // The field takes the place of the recording's time and of its stop button.
  if (room.state.isRecording) room._handleVoiceRecorder();
  beginWriting(room, { actionMode: 'edit', editedText: message.msg });
}

function askToDelete(room: Room): void {
  const { message, deleteAsk, yes, no } = room.texts;
  const remove = () => {
    room.update({ actionMode: 'delete' });
    void _publishMessage(room);
  };
  showQuestion({
    title: message,
    message: deleteAsk,
    buttons: [
      { text: yes, onPress: remove },
      { text: no, style: 'cancel', onPress: () => releaseMessage(room) },
    ],
  });
}

function copy(room: Room, { msg }: Message): void {
  releaseMessage(room);
  clipboard.setText(shownText(msg));
}

function bookmark(room: Room, message: Message): void {
  releaseMessage(room);
  void _handleBookmark(room, message);
}

/** A reply to the chosen message, for those who haven't read it. */
export function remind(room: Room, remindUserIds: Id[]): void {
  if (room.state.isSending) return;
  room.update(reminderBegun(room.state, remindUserIds));
  void _publishMessage(room);
}
