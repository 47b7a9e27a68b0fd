import type { ComponentProps } from 'react';
import { StyleSheet, Text as NativeText } from 'react-native';
import { rendering } from '../platform/rendering';

export type TextProps = ComponentProps<typeof NativeText>;

/** Every text of the app: one font family, and a size that does not follow the phone's text-size setting. */
export function Text({ style, ...props }: TextProps) {
  return <NativeText allowFontScaling={false} maxFontSizeMultiplier={1} {...props} style={[styles.text, style]} />;
}

const styles = StyleSheet.create({ text: { fontFamily: rendering.fontFamily } });
