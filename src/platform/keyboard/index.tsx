import type { Ref } from 'react';
import { Keyboard } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardProvider as LibraryProvider,
} from 'react-native-keyboard-controller';
import type {
  KeepsFocus,
  KeepsKeyboard,
  KeyboardProviderProps,
  KeyboardRoomProps,
  KeyboardScrollProps,
  OnKeyboardHidden,
  OnKeyboardShown,
} from './types';

export const KeyboardProvider = ({ children }: KeyboardProviderProps) => (
  <LibraryProvider statusBarTranslucent navigationBarTranslucent>
    {children}
  </LibraryProvider>
);

export const KeyboardScroll = ({ aboveKeyboard, ref, ...props }: KeyboardScrollProps) => (
  <KeyboardAwareScrollView bottomOffset={aboveKeyboard} {...props} ref={ref as Ref<KeyboardAwareScrollViewRef>} />
);

export const KeyboardRoom = (props: KeyboardRoomProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);

export const onKeyboardHidden: OnKeyboardHidden = (listener) => {
  const subscription = Keyboard.addListener('keyboardDidHide', listener);
  return () => subscription.remove();
};

export const onKeyboardShown: OnKeyboardShown = (listener) => {
  const subscription = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => listener(endCoordinates.height));
  return () => subscription.remove();
};

export const keepsKeyboard: KeepsKeyboard = { keyboardShouldPersistTaps: 'always' };

// In a `KeyboardScroll` every button does.
export const keepsFocus: KeepsFocus = {};
