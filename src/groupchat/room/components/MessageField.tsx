import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, TextInput, type TextInputHandle } from '../../../ui';
import { changeDraft } from '../messageActions';
import type { Room } from '../state';

export const fieldHeight = 42;

interface MessageFieldProps {
  room: Room;
  ref: Ref<TextInputHandle>;
  /** Beyond this height its text scrolls. */
  maxHeight: number;
}

/** Grows with its text while it has the focus. An unseen copy of the text gives the height, alike on every system. */
export function MessageField({ room, ref, maxHeight }: MessageFieldProps) {
  const { edit, isTyping, isSending } = room.state;
  const text = edit ? edit.text : room.state.content;
  const type = (typed: string) =>
    edit ? room.update({ edit: { ...edit, text: typed } }) : changeDraft(room, { content: typed });
  return (
    <View style={[styles.box, { maxHeight }]}>
      {isTyping && (
        <Text aria-hidden style={[styles.text, styles.unseen]}>
          {`${text} `}
        </Text>
      )}
      <TextInput
        ref={ref}
        multiline
        value={text}
        editable={!isSending}
        aria-label={room.texts.content}
        placeholder={room.texts.content}
        placeholderTextColor="#DDD"
        onChangeText={type}
        onFocus={() => room.update({ isTyping: true })}
        onBlur={() => room.update({ isTyping: false })}
        style={[styles.text, styles.field, !isTyping && styles.oneLine, isSending && styles.locked]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: fieldHeight, overflow: 'hidden' },
  text: { paddingTop: 10, paddingBottom: 10, paddingHorizontal: 0, fontSize: 16, lineHeight: 22 },
  unseen: { opacity: 0 },
  field: { ...StyleSheet.absoluteFill, color: '#000', textAlignVertical: 'top' },
  oneLine: { bottom: 10, paddingBottom: 0 },
  locked: { color: '#999' },
});
