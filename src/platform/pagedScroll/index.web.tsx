import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { listenToSwipes } from './listenToSwipes';
import type { PagedScrollProps } from './types';

export type * from './types';

/** Pages side by side, of which each swipe moves one. */
export function PagedScroll({ ref, children, initialX = 0, onSwipeEnd, style }: PagedScrollProps) {
  const scroll = useRef<ScrollView>(null);
  const latest = useRef(onSwipeEnd);
  useImperativeHandle(
    ref,
    () => ({ scrollTo: (x, animated = false) => scroll.current?.scrollTo({ x, animated }) }),
    [],
  );
  useEffect(() => {
    latest.current = onSwipeEnd;
  });
  useLayoutEffect(() => {
    const node = scroll.current?.getScrollableNode() as HTMLElement;
    node.scrollLeft = initialX;
    return listenToSwipes(node, (x) => latest.current(x));
  }, [initialX]);
  return (
    <ScrollView ref={scroll} horizontal pagingEnabled showsHorizontalScrollIndicator={false} style={style}>
      {children}
    </ScrollView>
  );
}
