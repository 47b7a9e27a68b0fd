import { useImperativeHandle, useRef } from 'react';
import { ScrollView } from 'react-native';
import type { PagedScrollProps } from './types';

export type * from './types';

/** Pages side by side, of which each swipe moves one. */
export function PagedScroll({ ref, children, initialX = 0, onSwipeEnd, style }: PagedScrollProps) {
  const scroll = useRef<ScrollView>(null);
  const swiping = useRef(false);
  useImperativeHandle(
    ref,
    () => ({ scrollTo: (x, animated = false) => scroll.current?.scrollTo({ x, animated }) }),
    [],
  );
  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      directionalLockEnabled
      showsHorizontalScrollIndicator={false}
      contentOffset={{ x: initialX, y: 0 }}
      onMomentumScrollBegin={() => {
        swiping.current = true;
      }}
      onMomentumScrollEnd={({ nativeEvent }) => {
        if (!swiping.current) return;
        swiping.current = false;
        onSwipeEnd(nativeEvent.contentOffset.x);
      }}
      style={style}
    >
      {children}
    </ScrollView>
  );
}
