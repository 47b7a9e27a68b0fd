import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { rendering } from '../../platform/rendering';
import { KeyboardScroll } from '../../platform/keyboard';
import { ScrollButtons, type ScrollButtonsHandle } from './ScrollButtons';

export interface LongPageHandle {
  /** Moves to what lies so far below the top. */
  scrollTo(y: number): void;
}

interface LongPageProps {
  ref: Ref<LongPageHandle>;
  /** A text is being typed: it keeps clear of the keyboard, and nothing stands over the page. */
  typing: boolean;
  children: ReactNode;
}

/** What scrolls of the notice. While the member looks for a place in it, two buttons lead to its ends. */
export function LongPage({ ref, typing, children }: LongPageProps) {
  const scroll = useRef<ScrollView>(null);
  const buttons = useRef<ScrollButtonsHandle>(null);
  const byHand = useRef(true);
  const toTop = useCallback(() => scroll.current?.scrollTo({ y: 0, animated: true }), []);
  const toEnd = useCallback(() => scroll.current?.scrollToEnd(), []);
  useImperativeHandle(ref, () => ({
    scrollTo(y) {
      byHand.current = false;
      scroll.current?.scrollTo({ y, animated: true });
    },
  }));
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Sizes are asked for only when they matter: in a browser that means laying out the page.
    if (!byHand.current) return;
    if (nativeEvent.contentSize.height > 1.5 * nativeEvent.layoutMeasurement.height) buttons.current?.scrolled();
  };
  return (
    <View style={styles.all}>
      <KeyboardScroll
        ref={scroll}
        aboveKeyboard={80}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive"
        scrollEventThrottle={100}
        onTouchStart={() => (byHand.current = true)}
        onScroll={follow}
        contentContainerStyle={rendering.longColumn}
      >
        {children}
      </KeyboardScroll>
      {!typing && <ScrollButtons ref={buttons} onTop={toTop} onEnd={toEnd} />}
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
