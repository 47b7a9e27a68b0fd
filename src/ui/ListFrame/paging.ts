/** Where a list stands, in points. */
export interface ListPosition {
  offset: number;
  /** The height of what is in sight. */
  viewport: number;
  /** The height of all rows. */
  content: number;
}

/** So far a list has to go back before its end counts as reached anew. */
const minRetreat = 24;

/**
 * Decides when a list asks for its next page: once when its end comes near, and again only after the number of rows has
 * changed or the person has scrolled anew. So an empty page or a dead connection never starts a loop of requests.
 */
export class Paging {
  /** The number of rows at the last request; null while the next approach to the end may ask. */
  private askedAt: number | null = null;
  private furthest = 0;
  private lastOffset = 0;

  /** A finger begins to drag the list, which may be too short to move. */
  allowAgain(): void {
    this.askedAt = null;
  }

  /** To be called at every scroll and change of rows. `threshold` is in viewports from the end. */
  shouldAsk(position: ListPosition, list: { rows: number; threshold: number; loading: boolean }): boolean {
    const end = Math.max(position.content - position.viewport, 0);
    // The bounce at either end is no scrolling.
    const offset = Math.min(Math.max(position.offset, 0), end);
    const advances = offset > this.lastOffset;
    const cameBack = advances && this.lastOffset <= this.furthest - minRetreat;
    if (cameBack || list.rows !== this.askedAt) this.askedAt = null;
    this.lastOffset = offset;
    this.furthest = cameBack ? offset : Math.max(this.furthest, offset);

    const isNear = position.viewport > 0 && end - offset <= list.threshold * position.viewport;
    if (!isNear || list.rows === 0 || list.loading || this.askedAt !== null) return false;
    this.askedAt = list.rows;
    this.furthest = offset;
    return true;
  }
}
