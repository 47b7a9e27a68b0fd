import type { Ref } from 'react';
import { StyleSheet, useWindowDimensions, type ScrollView, type ScrollViewProps } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { KeyboardScroll } from '../platform/keyboard';
import { grey, space } from './scale';

export interface FormPageProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** At the left and right; an eighth of the window when absent, a quarter on tablets. */
  sideMargin?: number;
}

/**
 * A page of fields and buttons: in the middle while it fits, else it scrolls. A focused field stays clear of the
 * keyboard, and a tap reaches a button while the keyboard is up.
 */
export function FormPage({ sideMargin, style, contentContainerStyle, ...props }: FormPageProps) {
  const window = useWindowDimensions();
  const margin = sideMargin ?? window.width / (isTabletSize(window) ? 4 : 8);
  return (
    <KeyboardScroll
      aboveKeyboard={80}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      {...props}
      style={[styles.page, style]}
      contentContainerStyle={[styles.content, { paddingHorizontal: margin }, contentContainerStyle]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: space.xl, gap: space.l },
});
