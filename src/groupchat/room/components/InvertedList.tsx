import { type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Paging, VirtualList } from '../../../ui';

export interface InvertedListHandle {
  /** The lower end. */
  scrollToStart(): void;
}

interface InvertedListProps<Row> {
  ref: Ref<InvertedListHandle>;
  /** The first one stands at the bottom. */
  rows: Row[];
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactNode;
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
export function InvertedList<Row>({ ref, ...props }: InvertedListProps<Row>) {
  const { rows, keyOf, renderRow, footer, scrollEnabled, onEndReached, onGlide } = props;
  const list = useRef<VirtualList>(null);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [paging] = useState(() => new Paging());
  useImperativeHandle(ref, () => ({ scrollToStart: () => list.current?.scrollToOffset(0, true) }), []);

  const onScroll = (y: number) => {
    const offset = Math.max(Math.round(y), 0);
    if (restTimer.current === undefined) onGlide(true, offset);
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      restTimer.current = undefined;
      onGlide(false, offset);
    }, restTime);
  };

  return (
    <VirtualList
      ref={list}
      inverted
      count={rows.length}
      keyAt={(index) => keyOf(rows[index]!)}
      renderRow={(index) => renderRow(rows[index]!)}
      onPosition={(position) => {
        if (paging.shouldAsk(position, { rows: rows.length, threshold: 1, loading: false })) onEndReached();
      }}
      onScroll={onScroll}
      footer={footer}
      scrollProps={{
        testID: 'messages',
        scrollEnabled,
        bounces: false,
        overScrollMode: 'never',
        showsVerticalScrollIndicator: false,
        keyboardShouldPersistTaps: 'handled',
      }}
    />
  );
}
