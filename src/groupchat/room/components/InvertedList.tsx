import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { FlatList, type ListRenderItem, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { rendering } from '../../../platform/rendering';

export interface InvertedListHandle {
  /** 0 is the lower end. */
  scrollTo(offset: number): void;
}

interface InvertedListProps<Row> {
  ref: Ref<InvertedListHandle>;
  /** The first one stands at the bottom. */
  rows: Row[];
  keyOf: (row: Row) => string;
  renderRow: ListRenderItem<Row>;
  /** Above the last row. */
  footer: ReactElement | null;
  scrollEnabled: boolean;
  /** The upper end is less than one height of the list away. */
  onEndReached: () => void;
  /** The list begins or ends to move, at this distance from its lower end. */
  onGlide: (isMoving: boolean, offset: number) => void;
}

/** Without a scroll event for so long, the list is at rest. */
const restTime = 150;

/**
 * A virtual list that grows upwards. Its movement is told from the scroll events alone: a browser has no others, and a
 * phone reports no momentum after a slow drag.
 */
export function InvertedList<Row>({ ref, rows, keyOf, renderRow, footer, onGlide, ...list }: InvertedListProps<Row>) {
  const flatList = useRef<FlatList<Row>>(null);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useImperativeHandle(ref, () => ({ scrollTo: (offset) => flatList.current?.scrollToOffset({ offset }) }), []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = Math.max(Math.round(nativeEvent.contentOffset.y), 0);
    if (restTimer.current === undefined) onGlide(true, offset);
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      restTimer.current = undefined;
      onGlide(false, offset);
    }, restTime);
  };

  return (
    <FlatList
      {...list}
      ref={flatList}
      testID="messages"
      inverted
      data={rows}
      keyExtractor={keyOf}
      renderItem={renderRow}
      ListFooterComponent={footer}
      onEndReachedThreshold={1}
      onScroll={onScroll}
      scrollEventThrottle={50}
      // The first rows stay mounted and render with each batch: few of them, and small batches, keep a fling smooth.
      initialNumToRender={15}
      maxToRenderPerBatch={2}
      contentContainerStyle={rendering.longColumn}
      windowSize={5}
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    />
  );
}
