import { useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { FlatList, type StyleProp, type ViewStyle } from 'react-native';

export interface PhotoStripHandle {
  /** Brings a cell to the left edge, or as near to it as the end allows. */
  scrollTo(index: number): void;
}

interface PhotoStripProps<Cell> {
  ref?: Ref<PhotoStripHandle>;
  cells: readonly Cell[];
  /** Each exactly `cellWidth` wide. */
  renderCell: (cell: Cell, index: number) => ReactElement;
  cellWidth: number;
  /** How many are in sight at once. */
  across: number;
  /** The end is less than a quarter of the visible length away. */
  onEndReached?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The thumbnails below a `PhotoPager`. It snaps to whole cells, and renders only those near the view. */
export function PhotoStrip<Cell>({ ref, cells, renderCell, cellWidth, across, ...rest }: PhotoStripProps<Cell>) {
  const list = useRef<FlatList<Cell>>(null);
  useImperativeHandle(ref, () => ({
    scrollTo: (index) =>
      list.current?.scrollToOffset({ offset: Math.max(Math.min(index, cells.length - across), 0) * cellWidth }),
  }));
  return (
    <FlatList
      ref={list}
      testID="photo-strip"
      horizontal
      data={cells}
      keyExtractor={(_cell, index) => String(index)}
      renderItem={({ item, index }) => renderCell(item, index)}
      getItemLayout={(_cells, index) => ({ index, length: cellWidth, offset: index * cellWidth })}
      initialNumToRender={across}
      windowSize={3}
      snapToInterval={cellWidth}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      onEndReachedThreshold={0.25}
      {...rest}
    />
  );
}
