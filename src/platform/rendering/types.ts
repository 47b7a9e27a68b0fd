import type { View, ViewProps, ViewStyle } from 'react-native';
import type { LanguageCode } from '../../lib/languages';

/** What differs between native and web rendering. */
export interface Rendering {
  /** The font family that every text starts from. */
  fontFamily: string;
  /** The value for `useNativeDriver`. */
  nativeAnimations: boolean;
  /** The style of a long column of full-width children, of which one changes at a time. */
  longColumn: ViewStyle;
  /** The style of such a child that draws nothing outside itself. */
  selfContained: ViewStyle;
  /** The props that take a view with all its children away from screen readers and the keyboard. */
  outOfReach: ViewProps;
  /** Moves the screen reader's and the keyboard's focus into a view, unless it is there already. */
  focus(view: View): void;
  /** Selects the glyph variants where Traditional and Simplified Chinese share a code point. */
  setLanguage(language: LanguageCode): void;
}
