import { type Ref, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ScrollView, type ScrollViewProps } from 'react-native';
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
 * keyboard, and a tap reaches a button while the keyboard is up. A shade at the lower edge tells that there is more.
 */
export function FormPage({ sideMargin, style, contentContainerStyle, ...props }: FormPageProps) {
  const window = useWindowDimensions();
  const margin = sideMargin ?? window.width / (isTabletSize(window) ? 4 : 8);
  const sizes = useRef({ offset: 0, viewport: 0, content: 0 });
  const [hasMore, setHasMore] = useState(false);
  const measure = (change: Partial<typeof sizes.current>) => {
    const { offset, viewport, content } = Object.assign(sizes.current, change);
    setHasMore(viewport > 0 && content - offset - viewport > space.xl);
  };
  return (
    <View style={styles.frame}>
      <KeyboardScroll
        aboveKeyboard={80}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => measure({ viewport: nativeEvent.layout.height })}
        onContentSizeChange={(_width, content) => measure({ content })}
        onScroll={({ nativeEvent }) => measure({ offset: nativeEvent.contentOffset.y })}
        {...props}
        style={[styles.page, style]}
        contentContainerStyle={[styles.content, { paddingHorizontal: margin }, contentContainerStyle]}
      />
      {hasMore && <View style={styles.shade} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  page: { flex: 1, backgroundColor: grey.white },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: space.xl, gap: space.l },
  shade: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: space.xl,
    boxShadow: 'inset 0px -20px 16px -14px rgba(20, 20, 40, 0.2)',
    pointerEvents: 'none',
  },
});
