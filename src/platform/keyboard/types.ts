import type { ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

/** Wraps the whole app once, so that the components below can track the keyboard. */
export type KeyboardProviderProps = { children: ReactNode };

/** A scroll view that keeps the focused field so many points above the keyboard. */
export type KeyboardScrollProps = ScrollViewProps & { aboveKeyboard: number; ref?: Ref<ScrollView> };

/** A view that ends where the keyboard begins. */
export type KeyboardRoomProps = ViewProps;

/** Calls back when the keyboard is dismissed, which keeps the focus; returns the unsubscribe function. */
export type OnKeyboardHidden = (listener: () => void) => () => void;

/** Calls back with the keyboard's height in points once it is up; returns the unsubscribe function. */
export type OnKeyboardShown = (listener: (height: number) => void) => () => void;

/** Props for a scroll view in which a tap leaves the focus, and the keyboard, where they are. */
export type KeepsKeyboard = ScrollViewProps;

/** Props for a view around a button: a tap on it leaves the focus in its field, and so what the field's blur moves. */
export type KeepsFocus = ViewProps;
