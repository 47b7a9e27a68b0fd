import type { ReactNode } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';

/** Stands once around the whole app, so that the parts below can follow the keyboard. */
export type KeyboardProviderProps = { children: ReactNode };

/** A scroll view that keeps the focused field so many points above the keyboard. */
export type KeyboardScrollProps = ScrollViewProps & { aboveKeyboard: number };

/** A view that ends where the keyboard begins. */
export type KeyboardRoomProps = ViewProps;
