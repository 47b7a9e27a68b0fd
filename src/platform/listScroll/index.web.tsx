import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, type View, type ViewStyle } from 'react-native';
import { rendering } from '../rendering';
import type { ListScrollProps } from './types';

export type * from './types';

const styles = StyleSheet.create({
  // As on a phone, changing rows move neither the list nor anything around it.
  list: { contain: 'strict', overflowAnchor: 'none' } as ViewStyle,
  upsideDown: { transform: 'scaleY(-1)' },
});

export const upsideDown: ViewStyle = styles.upsideDown;

export function ListScroll({ scrollRef, inverted, onContentHeight, shift, ...props }: ListScrollProps) {
  useLayoutEffect(() => {
    const list = scrollRef.current!.getScrollableNode() as HTMLElement;
    // Some browsers end a fling at any write.
    if (Math.abs(list.scrollTop - shift.to) > 0.5) list.scrollTop = shift.to;
  }, [scrollRef, shift]);

  // The scroll view's own report reads the offsets of all its ancestors, every time.
  useEffect(() => {
    const observer = new ResizeObserver(([content]) => onContentHeight(content!.contentRect.height));
    observer.observe(scrollRef.current!.getInnerViewNode() as HTMLElement);
    return () => observer.disconnect();
  }, [scrollRef, onContentHeight]);

  useEffect(() => {
    if (!inverted) return;
    const list = scrollRef.current!.getScrollableNode() as HTMLElement;
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      if (props.scrollEnabled !== false) list.scrollTop -= event.deltaY;
    };
    list.addEventListener('wheel', onWheel, { passive: false });
    return () => list.removeEventListener('wheel', onWheel);
  }, [scrollRef, inverted, props.scrollEnabled]);

  return (
    <ScrollView
      {...props}
      ref={scrollRef}
      style={[styles.list, inverted && upsideDown]}
      contentContainerStyle={rendering.longColumn}
    />
  );
}

export const heightOf = (view: View | null): number =>
  (view && parseFloat(getComputedStyle(view as unknown as HTMLElement).height)) || 0;

export const offsetOf = (list: ScrollView | null): number | undefined =>
  (list?.getScrollableNode() as HTMLElement | undefined)?.scrollTop;
