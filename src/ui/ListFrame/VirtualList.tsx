import { Component, createRef, memo, type ReactNode, startTransition } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { heightOf, ListScroll, type ListShift, offsetOf, upsideDown } from '../../platform/listScroll';
import type { ListPosition } from './paging';
import { RowHeights } from './RowHeights';
import {
  bottomOf,
  covering,
  driftOf,
  following,
  heightBetween,
  isSameWindow,
  offsetsFrom,
  pushedDown,
  rowAt,
  type RowSizes,
  type RowWindow,
  type Span,
  towards,
} from './rowWindow';

export interface VirtualListProps {
  count: number;
  /** A new function whenever anything else has changed: all mounted rows then render, and are measured again. */
  renderRow: (index: number) => ReactNode;
  /** Unique in the list. With it, a row keeps its state and its place on the screen when others come or go far above. */
  keyAt?: ((index: number) => string) | undefined;
  header?: ReactNode;
  footer?: ReactNode;
  stickyRows?: number[] | undefined;
  /** Row 0 stands at the bottom, and offsets count from there. */
  inverted?: boolean;
  scrollProps?: Omit<ScrollViewProps, 'style' | 'onScroll' | 'onMomentumScrollEnd' | 'onContentSizeChange'>;
  onScroll?: ((offset: number) => void) | undefined;
  /** After each scroll and each change of size. */
  onPosition?: (position: ListPosition) => void;
}

interface VirtualListState {
  window: RowWindow;
  /** How many windows were placed anew, and not grown from the last one. */
  jumps: number;
  /** The key of the window's first row. */
  firstKey: string | undefined;
  /** The heading that stands over the top edge. */
  pinned: number | undefined;
  /** The list stands at its start, or is on its way there: it shows what arrives. Elsewhere the rows keep their place. */
  isAtStart: boolean;
  shift: ListShift;
  /** Empty room at the end while the list shifts up. Shorter content alone would move a list that stands at its end. */
  spare: number;
}

/** What was in sight before an update. */
interface Sight {
  offset: number;
  /** The offsets of the rows from the upper edge on, by their keys. */
  rows: ReadonlyMap<string, number>;
}

const initialRows = 8;
/** The points beyond both edges whose rows are mounted without delay. */
const margin = 200;
/** The reserve, in heights of the list: it outlasts a strong fling. */
const reserve = { ahead: 2, behind: 0.25 };
/** The milliseconds between two steps that fill the reserve; the less is left of it, the fewer. */
const maxPause = 90;
/** The milliseconds after which a jump's rows are on the screen, and its scroll events have come. */
const jumpTime = 120;
/** Rows may stray so far from their place: an iPhone moves no list by less. */
const tolerance = 0.5;

const keyOf = ({ keyAt }: VirtualListProps, index: number): string => keyAt?.(index) ?? String(index);

/**
 * A scroll view that mounts only the rows in and near sight, of any height. A fling passes through a reserve of rows
 * that were mounted beforehand, a few at a time and at low priority; recycling lists render in the fling's fastest
 * frames, and measure all their rows each time.
 */
export class VirtualList extends Component<VirtualListProps, VirtualListState, Sight | null> {
  override state: VirtualListState = {
    window: { first: 0, end: 0, top: 0 },
    jumps: 0,
    firstKey: undefined,
    pinned: undefined,
    isAtStart: true,
    shift: { total: 0, to: 0 },
    spare: 0,
  };

  private readonly scrollView = createRef<ScrollView>();
  private readonly frame = createRef<View>();
  private readonly header = createRef<View>();
  private readonly footer = createRef<View>();
  private readonly heights = new RowHeights();
  private measured = { viewport: 0, header: 0, footer: 0, rows: 0 };
  private offset = 0;
  /** Undefined after a jump: the person may go on either way. */
  private movesUp: boolean | undefined = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private isStepping = false;
  /** How many windows wait to be committed: one that was derived from the state meanwhile would undo them. */
  private placing = 0;
  /** Repeats a jump to a row, unless the first scroll event after it tells that it has arrived. */
  private jumpAgain: ReturnType<typeof setTimeout> | undefined;
  private awaitsJump = false;
  /** The rows of a jump, until they are mounted and scrolled to: what the list reports or shows before that is past. */
  private jumpingTo: RowWindow | undefined;

  static getDerivedStateFromProps({ count, keyAt }: VirtualListProps, state: VirtualListState) {
    const { window, firstKey, isAtStart } = state;
    let { first, end, top } = window;
    if (keyAt && (first >= count || keyAt(first) !== firstKey)) {
      const moved = Array.from({ length: count }, (_, index) => keyAt(index)).indexOf(firstKey ?? '');
      if (moved >= 0) ({ first, end } = following(window, moved, isAtStart));
    }
    if (first >= count || end === 0) [first, end, top] = [0, initialRows, 0];
    const next = { first, end: Math.min(end, count), top };
    return { window: isSameWindow(next, window) ? window : next, firstKey: count > 0 ? keyAt?.(first) : undefined };
  }

  override componentDidMount(): void {
    this.onResize();
  }

  /** Null where the rows are not to keep their place. */
  override getSnapshotBeforeUpdate(props: VirtualListProps, { window, jumps }: VirtualListState): Sight | null {
    if (this.state.isAtStart || this.state.jumps !== jumps || window.end === 0) return null;
    const offset = offsetOf(this.scrollView.current) ?? this.offset;
    const rows = offsetsFrom(window, offset - this.measured.header, this.sizesOf(props), (row) => keyOf(props, row));
    return { offset, rows };
  }

  override componentDidUpdate(
    { renderRow }: VirtualListProps,
    { window: before }: VirtualListState,
    sight: Sight | null,
  ): void {
    const { window } = this.state;
    const hasNewRows = renderRow !== this.props.renderRow;
    if (window === before && !hasNewRows) return;
    this.measure(hasNewRows ? 'all' : 'new');
    if (this.jumpingTo && this.jumpingTo.first !== window.first) return;
    const pushed = sight ? pushedDown(sight.rows, window, this.sizes, (row) => keyOf(this.props, row)) : 0;
    const drift = driftOf({ ...window, top: window.top - pushed }, this.sizes);
    if (Math.max(Math.abs(pushed), Math.abs(drift)) <= tolerance) return this.follow();
    this.shift({ ...window, top: window.top - pushed + drift }, drift, sight?.offset ?? this.offset);
  }

  override componentWillUnmount(): void {
    clearTimeout(this.timer);
    clearTimeout(this.jumpAgain);
  }

  scrollToOffset(y: number, animated: boolean): void {
    clearTimeout(this.jumpAgain);
    // An animation through rows that aren't mounted would show an empty list.
    const isFar = y === 0 && this.state.window.first > 0;
    if (isFar) return this.moveTo({ first: 0, end: initialRows, top: 0 }, 0);
    this.setState({ isAtStart: y === 0 });
    this.scrollView.current?.scrollTo({ y, animated });
  }

  scrollToRow(index: number, animated: boolean): void {
    // Android scrolls before it mounts, so no further than the old content reaches; and a fling's last events come late.
    this.bringToTop(index, animated, () => {
      clearTimeout(this.jumpAgain);
      this.awaitsJump = true;
      this.jumpAgain = setTimeout(() => this.bringToTop(index, false), jumpTime);
    });
  }

  private bringToTop(index: number, animated: boolean, onJumped?: () => void): void {
    if (index < 0 || index >= this.props.count) return;
    const { first, end, top } = this.state.window;
    if (index >= first && index < end) {
      const y = this.measured.header + top + heightBetween(this.sizes, first, index);
      // On the way up the window may drift, and correcting that would end the animation.
      return this.scrollToOffset(y, animated && (first === 0 || y >= this.offset));
    }
    const above = heightBetween(this.sizes, 0, index);
    this.moveTo({ first: index, end: index + initialRows, top: above }, this.measured.header + above, onJumped);
  }

  private sizesOf(props: VirtualListProps): RowSizes {
    return { count: props.count, heightAt: (index) => this.heights.of(keyOf(props, index)) };
  }

  private get sizes(): RowSizes {
    return this.sizesOf(this.props);
  }

  private setWindow(window: RowWindow, isJump: boolean, done: () => void): void {
    const firstKey = this.props.keyAt?.(window.first);
    this.setState(({ jumps }) => ({ window, firstKey, jumps: jumps + Number(isJump) }), done);
  }

  private place(window: RowWindow, isJump = false, done?: () => void): void {
    this.placing += 1;
    this.setWindow(window, isJump, () => {
      this.placing -= 1;
      this.follow();
      done?.();
    });
  }

  private moveTo(window: RowWindow, y: number, done?: () => void): void {
    this.offset = Math.max(y, 0);
    this.movesUp = undefined;
    this.setState({ isAtStart: this.offset === 0 });
    this.jumpingTo = window;
    this.place(window, true, () => {
      this.jumpingTo = undefined;
      this.scrollView.current?.scrollTo({ y: this.offset, animated: false });
      done?.();
    });
  }

  /** Moves the list from `offset` on together with its rows, which so keep their place on the screen. */
  private shift(window: RowWindow, by: number, offset: number): void {
    // Above its first row a list would show nothing.
    const move = Math.max(by, Math.min(-offset, 0));
    const { shift, spare } = this.state;
    this.offset += move;
    this.setState({
      shift: { total: shift.total + move, to: offset + move },
      spare: move === 0 ? spare : Math.max(spare - by, 0),
    });
    this.place(window, true);
  }

  private measure(which: 'all' | 'new'): void {
    const viewport = heightOf(this.frame.current);
    // A hidden screen has no sizes.
    if (viewport === 0) return;
    if (which === 'all') this.heights.measureAll();
    else this.heights.measureNew();
    const [header, footer] = [heightOf(this.header.current), heightOf(this.footer.current)];
    const { window } = this.state;
    const rows = bottomOf(window, this.sizes) + heightBetween(this.sizes, window.end, this.props.count);
    this.measured = { viewport, header, footer, rows };
  }

  private readonly onResize = (): void => {
    this.measure('all');
    this.follow();
  };

  /** Mostly the list's own doing; else a row has changed its height by itself. */
  private readonly onContentHeight = (height: number): void => {
    const { header, rows, footer } = this.measured;
    if (Math.abs(header + rows + footer - height) > 1) this.onResize();
  };

  private readonly onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    if (this.jumpingTo) return;
    const { y } = nativeEvent.contentOffset;
    if (this.awaitsJump && Math.abs(y - this.offset) <= 1) clearTimeout(this.jumpAgain);
    this.awaitsJump = false;
    // From the very top the way can only lead down.
    if (y <= 0) this.movesUp = false;
    else if (Math.abs(y - this.offset) > 1) this.movesUp = y < this.offset;
    const isAtStart = y < 1 || (this.state.isAtStart && y < this.offset - 1);
    if (isAtStart !== this.state.isAtStart || this.state.spare > 0) this.setState({ isAtStart, spare: 0 });
    this.offset = y;
    this.props.onScroll?.(y);
    this.follow();
  };

  /** The rows in sight, and so many points before and after them. */
  private around(before: number, after: number): Span {
    const from = this.offset - this.measured.header;
    return { from: from - before, to: from + this.measured.viewport + after };
  }

  private get wanted(): Span {
    const reach = (isAhead: boolean) => margin + (isAhead ? reserve.ahead : reserve.behind) * this.measured.viewport;
    return this.around(reach(this.movesUp !== false), reach(this.movesUp !== true));
  }

  private get pause(): number {
    const { window } = this.state;
    const { from, to } = this.around(margin, margin);
    const [above, below] = [from - window.top, bottomOf(window, this.sizes) - to];
    const left = this.movesUp === undefined ? Math.min(above, below) : this.movesUp ? above : below;
    return maxPause * Math.min(left / (reserve.ahead * this.measured.viewport), 1) ** 2;
  }

  private follow(): void {
    const { viewport, header, footer, rows } = this.measured;
    if (viewport === 0 || this.placing > 0) return;
    const { window, pinned } = this.state;
    const content = header + rows + footer;
    // A list that has shrunk moves back, which a phone doesn't always report.
    this.offset = Math.min(this.offset, Math.max(content - viewport, 0));

    const needed = this.around(margin, margin);
    const next = covering(window, needed, this.wanted, this.sizes);
    if (next !== window) return this.place(next, needed.to < window.top);
    if (!this.isStepping) this.timer ??= setTimeout(this.step, this.pause);

    const heading = this.headingInForce();
    if (heading !== pinned) this.setState({ pinned: heading });
    this.props.onPosition?.({ offset: this.offset, viewport, content });
  }

  private readonly step = (): void => {
    this.timer = undefined;
    if (this.placing > 0) return;
    const next = towards(this.state.window, this.wanted, this.sizes);
    if (isSameWindow(next, this.state.window)) return;
    this.isStepping = true;
    const done = () => {
      this.isStepping = false;
      this.follow();
    };
    startTransition(() => this.setWindow(next, false, done));
  };

  private headingInForce(): number | undefined {
    const { stickyRows, count } = this.props;
    const top = this.offset - this.measured.header;
    if (!stickyRows || count === 0 || top <= 0) return undefined;
    const row = rowAt(this.state.window, top, this.sizes);
    return stickyRows.filter((index) => index <= row).pop();
  }

  override render() {
    const { count, renderRow, header, footer, stickyRows, inverted = false } = this.props;
    const { window, pinned, shift, spare } = this.state;
    const flip = inverted ? upsideDown : undefined;
    const rows = Array.from({ length: window.end - window.first }, (_, position) => {
      const index = window.first + position;
      const key = keyOf(this.props, index);
      return <Cell key={key} id={key} index={index} renderRow={renderRow} heights={this.heights} style={flip} />;
    });
    return (
      <View ref={this.frame} collapsable={false} onLayout={this.onResize} style={styles.frame}>
        <ListScroll
          {...this.props.scrollProps}
          scrollRef={this.scrollView}
          inverted={inverted}
          shift={shift}
          onScroll={this.onScroll}
          onMomentumScrollEnd={this.onScroll}
          scrollEventThrottle={16}
          onContentHeight={this.onContentHeight}
        >
          <View ref={this.header} collapsable={false} style={flip}>
            {header}
          </View>
          <View style={{ height: Math.max(window.top, 0) }} />
          {rows}
          <View style={{ height: heightBetween(this.sizes, window.end, count) + spare }} />
          <View ref={this.footer} collapsable={false} style={flip}>
            {footer}
          </View>
        </ListScroll>
        {pinned !== undefined && stickyRows?.includes(pinned) && <View style={styles.pinned}>{renderRow(pinned)}</View>}
      </View>
    );
  }
}

interface CellProps extends Pick<VirtualListProps, 'renderRow'>, Pick<ScrollViewProps, 'style'> {
  id: string;
  index: number;
  heights: RowHeights;
}

const Cell = memo(function Cell({ id, index, renderRow, heights, style }: CellProps) {
  return (
    <View ref={(view) => heights.attach(id, view)} collapsable={false} style={style}>
      {renderRow(index)}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  pinned: { position: 'absolute', top: 0, left: 0, right: 0 },
});
