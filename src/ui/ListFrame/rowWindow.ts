/** The rows of a list that are mounted. Offsets are in points from the top of row 0. */
export interface RowWindow {
  first: number;
  /** One past the last. */
  end: number;
  /** The offset of `first`. It follows what is on the screen, so the rows above needn't add up to it. */
  top: number;
}

export interface RowSizes {
  count: number;
  /** As last measured, or else an estimate. */
  heightAt(index: number): number;
}

/** A stretch of the list, between two offsets. */
export interface Span {
  from: number;
  to: number;
}

export const isSameWindow = (a: RowWindow, b: RowWindow): boolean =>
  a.first === b.first && a.end === b.end && a.top === b.top;

export function heightBetween(sizes: RowSizes, first: number, end: number): number {
  let height = 0;
  for (let index = first; index < end; index += 1) height += sizes.heightAt(index);
  return height;
}

export const bottomOf = ({ first, end, top }: RowWindow, sizes: RowSizes): number =>
  top + heightBetween(sizes, first, end);

/** With the rows added that `span` needs. Those that were mounted keep their place. */
export function grown(window: RowWindow, { from, to }: Span, sizes: RowSizes): RowWindow {
  let { first, end, top } = window;
  let bottom = bottomOf(window, sizes);
  while (first > 0 && top > from) top -= sizes.heightAt(--first);
  while (end < sizes.count && bottom < to) bottom += sizes.heightAt(end++);
  return { first, end, top };
}

/** Without the rows that lie wholly outside `span`; one always stays. */
export function trimmed(window: RowWindow, { from, to }: Span, sizes: RowSizes): RowWindow {
  let { first, end, top } = window;
  let bottom = bottomOf(window, sizes);
  while (end - first > 1 && top + sizes.heightAt(first) < from) top += sizes.heightAt(first++);
  while (end - first > 1 && bottom - sizes.heightAt(end - 1) > to) bottom -= sizes.heightAt(--end);
  return { first, end, top };
}

/** The window that covers `needed` at once; it is the same one where nothing is missing. */
export function covering(window: RowWindow, needed: Span, kept: Span, sizes: RowSizes): RowWindow {
  // After a jump upwards no row has to keep its place, and counting from the top leaves no error to correct.
  const start = window.first > 0 && needed.to < window.top ? { first: 0, end: 0, top: 0 } : window;
  const next = grown(start, needed, sizes);
  if (isSameWindow(next, window)) return window;
  const isJump = start !== window || needed.from > bottomOf(window, sizes);
  return trimmed(next, isJump ? needed : kept, sizes);
}

/** Of what is missing of the reserve, one step adds this share, and a row at the least. */
const stepShare = 0.05;

/** One small step from `window` towards the rows of `wanted`. */
export function towards(window: RowWindow, wanted: Span, sizes: RowSizes): RowWindow {
  const bottom = bottomOf(window, sizes);
  const from = window.top + (wanted.from - window.top) * stepShare;
  const to = bottom + (wanted.to - bottom) * stepShare;
  return trimmed(grown(window, { from, to }, sizes), wanted, sizes);
}

/** How far the window must move, when wrong estimates have left a gap above row 0 or no room for the rows above. */
export function driftOf({ first, top }: RowWindow, sizes: RowSizes): number {
  if (first > 0 && top > 0) return 0;
  return heightBetween(sizes, 0, first) - top;
}

/** So many new rows at the start push no mounted row out, in which a recording may be playing. */
const maxArrivals = 10;

/** The window after its first row has moved to `index`. At the list's start it stays there, and takes in what has come. */
export function following({ first, end, top }: RowWindow, index: number, isAtStart: boolean): RowWindow {
  if (first === 0 && isAtStart) return { first, end: end + Math.min(index, maxArrivals), top };
  return { first: index, end: end + index - first, top };
}

/** The row at an offset, as far as the window tells. */
export function rowAt({ first, end, top }: RowWindow, offset: number, sizes: RowSizes): number {
  let index = first;
  for (let bottom = top + sizes.heightAt(index); index < end - 1 && bottom <= offset;) {
    bottom += sizes.heightAt(++index);
  }
  return index;
}

type KeyAt = (row: number) => string;

/** The offsets of the mounted rows by their keys, from the row at `offset` on. */
export function offsetsFrom(window: RowWindow, offset: number, sizes: RowSizes, keyAt: KeyAt): Map<string, number> {
  const rows = new Map<string, number>();
  let row = rowAt(window, offset, sizes);
  for (let top = window.top + heightBetween(sizes, window.first, row); row < window.end; row += 1) {
    rows.set(keyAt(row), top);
    top += sizes.heightAt(row);
  }
  return rows;
}

/** How far below its earlier offset the first row stands that has one. */
export function pushedDown(
  earlier: ReadonlyMap<string, number>,
  { first, end, top }: RowWindow,
  sizes: RowSizes,
  keyAt: KeyAt,
): number {
  for (let row = first, now = top; row < end; row += 1) {
    const before = earlier.get(keyAt(row));
    if (before !== undefined) return now - before;
    now += sizes.heightAt(row);
  }
  return 0;
}
