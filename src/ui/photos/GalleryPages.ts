import { newestOnly } from '../../lib/newestOnly';
import type { GalleryListing } from '../../platform/gallery/types';

const limit = 32;

export interface GalleryState {
  /** The entries' URIs, the newest first. */
  photoData: string[];
  noMore: boolean;
  isFetching: boolean;
  isRefreshing: boolean;
}

export const emptyGallery: GalleryState = { photoData: [], noMore: false, isFetching: false, isRefreshing: false };

/** Loads the phone's gallery page by page. Each query starts at the newest entry and asks for one page more. */
export class GalleryPages {
  private state = emptyGallery;
  private offset = 0;
  private readonly queries = newestOnly();

  constructor(
    private readonly list: (count: number) => Promise<GalleryListing>,
    private readonly onChange: (state: GalleryState) => void,
  ) {}

  async next(): Promise<void> {
    if (this.state.noMore || this.state.isFetching) return;
    this.change({ isFetching: true });
    await this._fetchPhoto();
  }

  async refresh(): Promise<void> {
    this.offset = 0;
    this.change({ ...emptyGallery, isFetching: true, isRefreshing: true });
    await this._fetchPhoto();
  }

  /** A gallery that fails ends the paging, as an empty one does. */
  private async _fetchPhoto(): Promise<void> {
    const isNewest = this.queries.begin();
    const { uris, hasMore } = await this.list(this.offset + limit).catch(() => ({ uris: [], hasMore: false }));
    if (!isNewest()) return;
    // A photo that was taken meanwhile has moved all others down by one.
    const photoData = [...new Set([...this.state.photoData, ...uris.slice(this.offset)])];
    this.offset = uris.length;
    this.change({ photoData, noMore: !hasMore, isFetching: false, isRefreshing: false });
  }

  private change(change: Partial<GalleryState>): void {
    this.state = { ...this.state, ...change };
    this.onChange(this.state);
  }
}
