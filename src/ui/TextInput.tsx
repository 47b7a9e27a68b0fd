import type { ComponentProps, ComponentRef, Ref } from 'react';
import { StyleSheet, TextInput as NativeTextInput } from 'react-native';
import { latinDigits } from '../lib/latinDigits';
import { rendering } from '../platform/rendering';
import { isFocusTaken } from './layers';
import { grey } from './scale';
import { useIsSending } from './sending';

/** What a `ref` to an input gives: it takes the focus and gives it up. */
export type TextInputHandle = ComponentRef<typeof NativeTextInput>;

export type TextInputProps = ComponentProps<typeof NativeTextInput> & { ref?: Ref<TextInputHandle> };

/** Every bare text input of the app; forms take `Field`, which draws label, frame and error around it. */
export function TextInput({ style, editable = true, onChangeText, ...props }: TextInputProps) {
  const isSending = useIsSending();
  const takesNumber = props.keyboardType === 'numeric' || props.keyboardType === 'number-pad';
  return (
    <NativeTextInput
      allowFontScaling={false}
      maxFontSizeMultiplier={1}
      placeholderTextColor={grey.faint}
      {...props}
      onChangeText={takesNumber ? (text) => onChangeText?.(latinDigits(text)) : onChangeText}
      editable={editable && !isSending}
      style={[styles.input, style]}
    />
  );
}

/**
 * Passes the keyboard on when the editing of another input has ended, unless it has ended because a dialog opened: the
 * keyboard would lie over that.
 */
export function focusNext(input: TextInputHandle | null | undefined): void {
  if (!isFocusTaken()) input?.focus();
}

// What stands around the input shows the focus, not the browser's own outline.
const styles = StyleSheet.create({
  input: { fontFamily: rendering.fontFamily, outlineStyle: 'solid', outlineWidth: 0 },
});
