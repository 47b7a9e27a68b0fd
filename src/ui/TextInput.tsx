import type { ComponentProps } from 'react';
import { StyleSheet, TextInput as NativeTextInput } from 'react-native';
import { drawing } from '../platform/drawing';
import { grey } from './scale';

export type TextInputProps = ComponentProps<typeof NativeTextInput>;

/** Every bare text input of the app; forms take `Field`, which draws label, frame and error around it. */
export function TextInput({ style, ...props }: TextInputProps) {
  return (
    <NativeTextInput
      allowFontScaling={false}
      maxFontSizeMultiplier={1}
      placeholderTextColor={grey.faint}
      {...props}
      style={[styles.input, style]}
    />
  );
}

const styles = StyleSheet.create({ input: { fontFamily: drawing.fontFamily } });
