import { ScrollView, View } from 'react-native';
import type { KeyboardProviderProps, KeyboardRoomProps, KeyboardScrollProps, OnKeyboardHidden } from './types';

// A browser scrolls a focused input into view by itself.

export const KeyboardProvider = ({ children }: KeyboardProviderProps) => children;

export const KeyboardScroll = ({ aboveKeyboard, ...props }: KeyboardScrollProps) => (
  <ScrollView {...props} style={[{ scrollPaddingBottom: aboveKeyboard } as object, props.style]} />
);

export const KeyboardRoom = (props: KeyboardRoomProps) => <View {...props} />;

/** A browser has no such event. */
export const onKeyboardHidden: OnKeyboardHidden = () => () => undefined;
