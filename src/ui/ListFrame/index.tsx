import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { PullToRefresh, type PullLook } from '../../platform/pullToRefresh';
import type { TileKey } from '../editionPictures';
import { EmptyList } from '../EmptyList';
import { LoadFailure, RetryLine } from '../LoadFailure';
import { useTheme } from '../theme';
import { type ListPosition, Paging } from './paging';
import { VirtualList } from './VirtualList';

export interface ListFrameHandle {
  scrollToTop(animated?: boolean): void;
  /** Brings a row to the top, however far away. Does nothing for a row that isn't there, such as -1. */
  scrollToRow(index: number, animated?: boolean): void;
}

export interface ListFrameProps<Row> {
  ref?: Ref<ListFrameHandle>;
  rows: readonly Row[];
  /** A row far out of sight is unmounted: what it shows comes from its props, not from a state of its own. */
  renderRow: (row: Row, index: number) => ReactNode;
  /** The positions of headings, each of which stays at the top while the rows below it pass. */
  stickyRows?: number[];
  /** More than one makes a grid of equal columns. */
  columns?: number;
  /** Shown while there are no rows. Leave it out, or pass false, until the list is known to be empty. */
  emptyText?: string | false | undefined;
  emptyStyle?: StyleProp<TextStyle>;
  /** The home tile whose picture stands below the text, once the list is known to be empty. */
  emptyPicture?: TileKey | false | undefined;
  /**
   * Loads the list again. Pass it for as long as the last load got no response: the list then says so, in the place of the
   * rows or above those that it has kept.
   */
  onRetry?: (() => void) | false | undefined;
  /** The same for the next page, which is asked for again below the last row. */
  onRetryPage?: (() => void) | false | undefined;
  /** The list stands on black. */
  dark?: boolean;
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
  const { rows, renderRow, columns = 1, dark, emptyText, onRetry, onRetryPage, onRefresh, onEndReached } = props;
  const { refreshing = false, endThreshold: threshold = 0.5, loading = false } = props;
  const { themeColor } = useTheme();
  const list = useRef<VirtualList>(null);
  const [paging] = useState(() => new Paging());

  useImperativeHandle(ref, () => ({
    scrollToTop: (animated = true) => list.current?.scrollToOffset(0, animated),
    scrollToRow: (index, animated = true) => list.current?.scrollToRow(Math.floor(index / columns), animated),
  }));

  const checkEnd = (position: ListPosition) => {
    const state = { rows: rows.length, threshold, loading: loading || refreshing };
    if (onEndReached && paging.shouldAsk(position, state)) onEndReached();
  };

  const renderLine = (line: number) => {
    const start = line * columns;
    if (columns === 1) return renderRow(rows[start]!, start);
    return (
      <View style={styles.line}>
        {rows.slice(start, start + columns).map((row, column) => (
          <View key={column} style={{ width: `${100 / columns}%` }}>
            {renderRow(row, start + column)}
          </View>
        ))}
      </View>
    );
  };

  const renderNoRows = () => {
    if (onRetry) return <LoadFailure what="list" dark={dark} onRetry={onRetry} />;
    return emptyText ? <EmptyList text={emptyText} style={props.emptyStyle} picture={props.emptyPicture} /> : null;
  };

  return (
    <View style={[styles.frame, props.style]}>
      <VirtualList
        ref={list}
        count={Math.ceil(rows.length / columns)}
        renderRow={renderLine}
        stickyRows={props.stickyRows}
        header={
          <View style={{ paddingTop: props.paddingTop }}>
            {props.header}
            {rows.length > 0 && onRetry && <RetryLine what="notUpdated" dark={dark} onRetry={onRetry} />}
          </View>
        }
        footer={
          <View style={{ paddingBottom: props.paddingBottom }}>
            {rows.length === 0 && renderNoRows()}
            {rows.length > 0 && onRetryPage && <RetryLine what="restNotLoaded" dark={dark} onRetry={onRetryPage} />}
            {props.footer}
          </View>
        }
        onPosition={checkEnd}
        onScroll={props.onScroll}
        scrollProps={{
          showsVerticalScrollIndicator: props.showsScrollIndicator ?? false,
          onScrollBeginDrag: () => loading || paging.allowAgain(),
          refreshControl: onRefresh && (
            <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} color={themeColor} {...props.pullLook} />
          ),
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 }, line: { flexDirection: 'row' } });
