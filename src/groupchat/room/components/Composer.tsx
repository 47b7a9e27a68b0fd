import type { Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { keepsKeyboard } from '../../../platform/keyboard';
import { grey, Progress, type TextInputHandle, ToastFloor } from '../../../ui';
import { hasField } from '../draft';
import { timeLimit } from '../Recorder';
import type { Room } from '../state';
import { MainButton, MediaButton, RecipientsButton } from './ComposerButtons';
import { FilesPreview, QuotePreview } from './ComposerPreviews';
import { GroupChatVoicePlayer } from './GroupChatVoicePlayer';
import { fieldHeight, MessageField } from './MessageField';
import { RecordingStrip } from './RecordingStrip';

interface ComposerProps {
  room: Room;
  fieldRef: Ref<TextInputHandle>;
  onRecord: () => void;
}

const padding = 8;
const gap = 4;

/** Header, search bar, and the least that the list keeps. */
const roomForOthers = 200;

export function Composer({ room, fieldRef, onRecord }: ComposerProps) {
  const { state } = room;
  const { screenWidth, screenHeight } = room.app.state;
  const { edit, mediaMode, isSending, isCompressing } = state;
  const quoted = edit ? edit.message : state.answered;
  // The files that wait are no part of an edit.
  const [firstFile, ...otherFiles] = edit ? [] : state.tempUploadedFileUrl;
  const hasPreview = quoted !== null || firstFile !== undefined;
  const hasRecipientsButton = room.audience.isStaff && !quoted;
  const width = screenWidth - 2 * padding - gap - fieldHeight;
  // On a small phone the keyboard leaves little: the previews and the field share it, and scroll inside.
  const share = Math.max((screenHeight - state.keyboardHeight - roomForOthers) / (hasPreview ? 2 : 1), fieldHeight);

  return (
    <ToastFloor isOnTop={room.navigation.isOnTop} style={styles.bar}>
      <View style={[styles.column, hasPreview && styles.withPreview]}>
        {hasPreview && (
          <ScrollView {...keepsKeyboard} style={[styles.previews, { maxHeight: share }]}>
            {quoted && <QuotePreview room={room} width={width} message={quoted} />}
            {firstFile !== undefined && mediaMode !== '' && (
              <FilesPreview
                room={room}
                width={width}
                media={{ kind: mediaMode, urls: [firstFile, ...otherFiles], name: null }}
              />
            )}
          </ScrollView>
        )}
        {firstFile !== undefined && isSending && (
          <Progress
            height={3}
            value={(isCompressing ? state.compressPercentage : state.uploadPercentage) / 100}
            {...(isCompressing && { color: '#4ba100' })}
            style={styles.progress}
          />
        )}
        <View style={styles.line}>
          {hasRecipientsButton && <RecipientsButton room={room} />}
          <View style={[styles.input, !hasRecipientsButton && styles.inputAlone]}>
            {hasField(state) ? (
              <MessageField room={room} ref={fieldRef} maxHeight={Math.min(share, 199)} />
            ) : state.isRecording ? (
              <RecordingStrip secondsLeft={timeLimit - state.timer} />
            ) : (
              <GroupChatVoicePlayer url={state.tempVoiceFileUrl} />
            )}
          </View>
          <MediaButton room={room} />
        </View>
      </View>
      <MainButton room={room} onRecord={onRecord} />
    </ToastFloor>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap, padding },
  column: { flex: 1, borderRadius: fieldHeight / 2, backgroundColor: grey.white },
  withPreview: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  previews: { flexGrow: 0 },
  progress: { marginTop: padding, backgroundColor: '#666' },
  line: { flexDirection: 'row', alignItems: 'flex-end' },
  input: { flex: 1, marginHorizontal: 5 },
  inputAlone: { marginLeft: 21 },
});
