import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { signals } from '../browserPhone';
import type {
  KeepsFocus,
  KeepsKeyboard,
  KeyboardProviderProps,
  KeyboardRoomProps,
  KeyboardScrollProps,
  OnKeyboardHidden,
  OnKeyboardShown,
} from './types';

// A browser scrolls a focused input into view by itself, and reports no keyboard: `phone.setKeyboard` plays one.

export const KeyboardProvider = ({ children }: KeyboardProviderProps) => children;

export const KeyboardScroll = ({ aboveKeyboard, ...props }: KeyboardScrollProps) => (
  <ScrollView {...props} style={[{ scrollPaddingBottom: aboveKeyboard } as object, props.style]} />
);

export function KeyboardRoom({ style, ...props }: KeyboardRoomProps) {
  const [height, setHeight] = useState(0);
  useEffect(() => signals.keyboard.add(setHeight), []);
  return <View {...props} style={[style, height > 0 && { paddingBottom: height }]} />;
}

export const onKeyboardHidden: OnKeyboardHidden = (listener) =>
  signals.keyboard.add((height) => height === 0 && listener());

export const onKeyboardShown: OnKeyboardShown = (listener) =>
  signals.keyboard.add((height) => height > 0 && listener(height));

export const keepsFocus = { onMouseDown: (event: Event) => event.preventDefault() } as KeepsFocus;

export const keepsKeyboard: KeepsKeyboard = keepsFocus;
