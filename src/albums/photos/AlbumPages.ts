import { newestOnly } from '../../lib/newestOnly';
import type { AlbumPhoto } from '../records';

export interface PagesState {
  dataSource: AlbumPhoto[];
  isFetchingData: boolean;
  /** What got no response the last time: the album from its start, or its next page. */
  lost: 'list' | 'page' | null;
}

/** Nothing without a response. */
type FetchPage = (page: { offset: number; limit: number }) => Promise<AlbumPhoto[] | undefined>;

/** An album's photos as far as the grid has loaded them. There is no last page: an empty one is asked for again. */
export class AlbumPages {
  private rows: AlbumPhoto[] = [];
  /** Of the next page. Counted in rows, since an album may grow behind a page that wasn't full. */
  private offset = 0;
  private pending: Promise<boolean> | undefined;
  private readonly requests = newestOnly();

  constructor(
    private readonly pageSize: number,
    private readonly fetchPage: FetchPage,
    private readonly onChange: (state: PagesState) => void,
  ) {}

  /** Loads the next page, or joins the request that is under way. Says whether rows came. */
  next(): Promise<boolean> {
    return (this.pending ??= this.load());
  }

  /** Starts again at the first page, whatever is under way. Until that has come the rows stay, but for the deleted ones. */
  restart(deleted: readonly AlbumPhoto[] = []): Promise<boolean> {
    this.rows = this.rows.filter((row) => !deleted.includes(row));
    this.offset = 0;
    return (this.pending = this.load());
  }

  /** The rows at these positions, after loading the pages that they need; nothing when one can't be had. */
  async rowsAt(positions: readonly number[]): Promise<AlbumPhoto[] | undefined> {
    while (positions.some((position) => position >= this.rows.length)) {
      if (!(await this.next())) return undefined;
    }
    return positions.map((position) => this.rows[position]!);
  }

  private async load(): Promise<boolean> {
    const isNewest = this.requests.begin();
    this.onChange({ dataSource: this.rows, isFetchingData: true, lost: null });
    const response = await this.fetchPage({ offset: this.offset, limit: this.pageSize });
    const page = response ?? [];
    if (!isNewest()) return false;
    const lost = response ? null : this.offset > 0 ? 'page' : 'list';
    if (page.length > 0) {
      this.rows = [...this.rows.slice(0, this.offset), ...page];
      this.offset = this.rows.length;
    }
    this.pending = undefined;
    this.onChange({ dataSource: this.rows, isFetchingData: false, lost });
    return page.length > 0;
  }
}
