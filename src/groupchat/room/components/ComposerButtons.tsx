import { StyleSheet, View } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { grey, Text, useTheme } from '../../../ui';
import { labels } from '../../texts/labels';
import { _uploadActionSheet } from '../capture';
import { toggleUserPicker } from '../chooseRecipients';
import { hasField, hasSomethingToSend, maySend } from '../draft';
import { changeDraft } from '../messageActions';
import { pickerOpened } from '../recipients';
import { pressSend } from '../sending';
import type { Room } from '../state';
import { RoundButton } from './RoundButton';

/** Opens the picker, and says how many get the next message. */
export function RecipientsButton({ room }: { room: Room }) {
  const { userIds, isTyping, isRecording, isSending, activeUserId } = room.state;
  const open = () => {
    if (room.state.displayUserPicker) return;
    room.update(pickerOpened(room.state));
    toggleUserPicker(room);
  };
  return (
    <RoundButton
      label={fillIn(labels[room.language].recipients, { count: userIds.length })}
      glyph="people"
      size={32}
      disabled={isTyping || isRecording || isSending || activeUserId !== null}
      onPress={open}
      style={styles.button}
    >
      <View style={styles.badge}>
        <Text style={styles.number}>{userIds.length}</Text>
      </View>
    </RoundButton>
  );
}

/** At the field's right end: attaches photos or a video; with a voice message it discards that, or shows its upload. */
export function MediaButton({ room }: { room: Room }) {
  const { themeColor, language } = useTheme();
  const { tempVoiceFileUrl, isTyping, isRecording, isSending, edit, uploadPercentage } = room.state;
  const { attach, discardVoice } = labels[language];
  if (!tempVoiceFileUrl || edit) {
    const disabled = isTyping || isRecording || isSending || edit !== null;
    const choose = () => _uploadActionSheet(room);
    return (
      <RoundButton label={attach} glyph="attach" size={32} disabled={disabled} onPress={choose} style={styles.button} />
    );
  }
  if (!isSending) {
    const discard = () => changeDraft(room, { tempVoiceFileUrl: '', mediaMode: '' });
    return <RoundButton label={discardVoice} glyph="trash" size={32} onPress={discard} style={styles.button} />;
  }
  return (
    <View role="progressbar" aria-valuenow={uploadPercentage} style={styles.gauge}>
      <View style={{ height: `${uploadPercentage}%`, backgroundColor: themeColor }} />
    </View>
  );
}

/** Sends as soon as the field has the focus or there is something to send; else it records. */
export function MainButton({ room, onRecord }: { room: Room; onRecord: () => void }) {
  const { themeColor, darkTintColor, language } = useTheme();
  const { state } = room;
  const { record, stopRecording } = labels[language];
  const button = { size: 42, style: styles.button };
  if (state.isRecording && !hasField(state)) {
    return (
      <RoundButton
        {...button}
        label={stopRecording}
        glyph="stop"
        color="#CCC"
        glyphColor={themeColor}
        onPress={onRecord}
      />
    );
  }
  if (!state.isTyping && !state.edit && !hasSomethingToSend(state)) {
    return <RoundButton {...button} label={record} glyph="mic" disabled={state.isSending} onPress={onRecord} />;
  }
  return (
    <RoundButton
      {...button}
      label={room.texts.send}
      glyph="send"
      color={darkTintColor}
      disabled={!maySend(state)}
      onPress={() => pressSend(room)}
    />
  );
}

// A button's touch area is a point larger than the field on each side.
const styles = StyleSheet.create({
  button: { margin: -1 },
  badge: {
    position: 'absolute',
    top: -5,
    right: -7,
    minWidth: 18,
    height: 18,
    justifyContent: 'center',
    paddingHorizontal: 2,
    borderRadius: 9,
    backgroundColor: '#429bf5',
  },
  number: { fontSize: 9.5, color: grey.white, textAlign: 'center' },
  gauge: {
    width: 32,
    height: 32,
    margin: 5,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderRadius: 16,
    backgroundColor: '#CCC',
  },
});
