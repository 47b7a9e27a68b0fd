import type { ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

/** Stands once around the whole app, so that the parts below can follow the keyboard. */
export type KeyboardProviderProps = { children: ReactNode };

/** A scroll view that keeps the focused field so many points above the keyboard. */
export type KeyboardScrollProps = ScrollViewProps & { aboveKeyboard: number; ref?: Ref<ScrollView> };

/** A view that ends where the keyboard begins. */
export type KeyboardRoomProps = ViewProps;

/** Tells when the person has put the keyboard away, which leaves the focus where it is; gives the way to stop it. */
export type OnKeyboardHidden = (listener: () => void) => () => void;
