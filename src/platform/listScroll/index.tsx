import { Platform, ScrollView, type View, type ViewStyle } from 'react-native';
import type { ListScrollProps } from './types';

export type * from './types';

/** Android 13 can hang on a list that is mirrored along one axis only. */
export const upsideDown: ViewStyle = { transform: [Platform.OS === 'android' ? { scale: -1 } : { scaleY: -1 }] };

/** The scroll view of a virtual list. */
export const ListScroll = ({ scrollRef, inverted, onContentHeight, ...props }: ListScrollProps) => (
  <ScrollView
    {...props}
    ref={scrollRef}
    onContentSizeChange={(_width, height) => onContentHeight(height)}
    style={inverted && upsideDown}
  />
);

/** A view's height in the layout just committed, whatever transforms it; 0 while it has none. */
export function heightOf(view: View | null): number {
  let measured = 0;
  // The new architecture calls back at once.
  view?.measureLayout(view, (_x, _y, _width, height) => (measured = height));
  return measured;
}

/** Where the list stands at this moment, ahead of its scroll event. A phone doesn't tell. */
export const offsetOf = (_list: ScrollView | null): number | undefined => undefined;
