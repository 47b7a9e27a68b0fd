import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider as LibraryProvider,
} from 'react-native-keyboard-controller';
import type { KeyboardProviderProps, KeyboardRoomProps, KeyboardScrollProps } from './types';

export const KeyboardProvider = ({ children }: KeyboardProviderProps) => (
  <LibraryProvider statusBarTranslucent navigationBarTranslucent>
    {children}
  </LibraryProvider>
);

export const KeyboardScroll = ({ aboveKeyboard, ...props }: KeyboardScrollProps) => (
  <KeyboardAwareScrollView bottomOffset={aboveKeyboard} {...props} />
);

export const KeyboardRoom = (props: KeyboardRoomProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
