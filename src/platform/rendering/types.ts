import type { ViewStyle } from 'react-native';
import type { LanguageCode } from '../../lib/languages';

/** What differs in how texts and movements reach the glass. */
export interface Rendering {
  /** The font family that every text starts from. */
  fontFamily: string;
  /** Whether animations can run on the phone's own side. */
  nativeAnimations: boolean;
  /** For a column of many parts, each as wide as the column, of which one changes at a time. */
  longColumn: ViewStyle;
  /** Tells which characters' forms to draw where Traditional and Simplified Chinese share a code. */
  setLanguage(language: LanguageCode): void;
}
