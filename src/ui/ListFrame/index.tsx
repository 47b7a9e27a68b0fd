import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { PullToRefresh, type PullLook } from '../../platform/pullToRefresh';
import { EmptyList } from '../EmptyList';
import { useTheme } from '../theme';
import { Paging } from './paging';

export interface ListFrameHandle {
  scrollToTop(animated?: boolean): void;
  /** Brings a row to the top, however far away. Does nothing for a row that isn't there, such as -1. */
  scrollToRow(index: number, animated?: boolean): void;
}

export interface ListFrameProps<Row> {
  ref?: Ref<ListFrameHandle>;
  rows: readonly Row[];
  /** Rows are recycled: what a row shows comes from its props, not from a state of its own. */
  renderRow: (row: Row, index: number) => ReactNode;
  /** Unique in the list; the position when absent. */
  keyOf?: (row: Row, index: number) => string;
  /** Where rows differ in build: those of one kind take each other's place while the list moves. */
  kindOf?: (row: Row) => string;
  /** The positions of headings, each of which stays at the top while the rows below it pass. */
  stickyRows?: number[];
  /** More than one makes a grid of equal columns. */
  columns?: number;
  /** Shown while there are no rows. Leave it out, or pass false, until the list is known to be empty. */
  emptyText?: string | false | undefined;
  emptyStyle?: StyleProp<TextStyle>;
  /** Both scroll with the rows, and show without any too. */
  header?: ReactNode;
  footer?: ReactNode;
  /** Room above the first row and below the last. */
  paddingTop?: number;
  paddingBottom?: number;
  /** Of the frame, which takes the height that is left: mostly its background. */
  style?: StyleProp<ViewStyle>;
  showsScrollIndicator?: boolean;
  /** Without it the list can't be pulled down. */
  onRefresh?: () => void;
  refreshing?: boolean;
  pullLook?: PullLook;
  /** Asks for the next page; `Paging` says when. */
  onEndReached?: () => void;
  /** How near the end must be, in heights of the frame. */
  endThreshold?: number;
  /** A request is under way: `onEndReached` waits until it has ended. */
  loading?: boolean;
  onScroll?: (offset: number) => void;
}

/** The frame of every long list and grid: pull-down, empty text and paging. Of a thousand rows it renders those in sight. */
export function ListFrame<Row>({ ref, ...props }: ListFrameProps<Row>) {
  const { rows, renderRow, keyOf, kindOf, emptyText, onRefresh, onEndReached, refreshing = false } = props;
  const { endThreshold: threshold = 0.5, loading = false } = props;
  const { themeColor } = useTheme();
  const list = useRef<FlashListRef<Row>>(null);
  const isLaidOut = useRef(false);
  const [paging] = useState(() => new Paging());

  useImperativeHandle(ref, () => ({
    scrollToTop: (animated = true) => list.current?.scrollToOffset({ offset: 0, animated }),
    scrollToRow(index, animated = true) {
      if (isLaidOut.current) void list.current?.scrollToIndex({ index, animated });
    },
  }));

  const offset = useRef(0);
  const checkEnd = () => {
    // An emptied list starts at its top again, which a phone doesn't always report.
    if (rows.length === 0) offset.current = 0;
    if (!onEndReached || !list.current || !isLaidOut.current) return;
    const viewport = list.current.getWindowSize().height;
    const content = list.current.getFirstItemOffset() + list.current.getChildContainerDimensions().height;
    const position = { offset: offset.current, viewport, content };
    if (paging.shouldAsk(position, { rows: rows.length, threshold, loading: loading || refreshing })) onEndReached();
  };
  useEffect(checkEnd);

  const scrolledTo = (y: number) => {
    offset.current = y;
    props.onScroll?.(y);
    checkEnd();
  };

  return (
    <View style={[styles.frame, props.style]}>
      <FlashList
        ref={list}
        data={rows}
        renderItem={({ item, index }) => <>{renderRow(item, index)}</>}
        {...(keyOf && { keyExtractor: keyOf })}
        {...(kindOf && { getItemType: kindOf })}
        stickyHeaderIndices={props.stickyRows}
        numColumns={props.columns ?? 1}
        ListHeaderComponent={<View style={{ paddingTop: props.paddingTop }}>{props.header}</View>}
        ListFooterComponent={<View style={{ paddingBottom: props.paddingBottom }}>{props.footer}</View>}
        ListEmptyComponent={emptyText ? <EmptyList text={emptyText} style={props.emptyStyle} /> : null}
        showsVerticalScrollIndicator={props.showsScrollIndicator ?? false}
        onCommitLayoutEffect={() => {
          isLaidOut.current = true;
          checkEnd();
        }}
        onScroll={({ nativeEvent }) => scrolledTo(nativeEvent.contentOffset.y)}
        onMomentumScrollEnd={({ nativeEvent }) => scrolledTo(nativeEvent.contentOffset.y)}
        onScrollBeginDrag={() => loading || paging.allowAgain()}
        onScrollEndDrag={checkEnd}
        refreshControl={
          onRefresh && (
            <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} color={themeColor} {...props.pullLook} />
          )
        }
        // A reload may put another row first; the list must not run after the row that stood there.
        maintainVisibleContentPosition={{ disabled: true }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
