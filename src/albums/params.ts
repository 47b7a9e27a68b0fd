import type { Id } from '../api';

/** The family view, or the staff view with its tools. */
export type AlbumView = 'STUDENT' | 'SCHOOL';

/** The staff view's modes stand here, so that the header follows them. */
export interface AlbumListParams {
  viewBy: AlbumView;
  showCreateDialog: boolean;
  editAlbumMode: boolean;
  removeAlbumMode: boolean;
  /** The header offers to create an album. */
  showCreateAlbumFilter?: boolean;
  showEditDialog?: boolean;
  removeAlbumIdArr?: Id[];
}

export interface AlbumParams {
  albumId: string;
  /** "school", "grade", "class" or "student". */
  albumType: string;
  totalFile: number;
  /** "Y" allows marking, saving and deleting photos. */
  downloadStatus: string;
  viewBy: AlbumView;
}

export interface PhotoListParams extends AlbumParams {
  selectMode: boolean;
}

export type Quality = 'high' | 'medium' | 'low';

export interface PhotoCarouselParams extends AlbumParams {
  photoIndex: number;
  /** Positions in the order of marking. The carousel keeps them, and `quality`, up to date for its header. */
  selectedPhotos: number[];
  quality: Quality;
  /** The grid, which hears of every mark. */
  openBy: { _selectPhoto(position: number, photoId: Id): void; _deselectAll(): void };
}

export const isStaffView = ({ viewBy }: { viewBy: AlbumView }): boolean => viewBy !== 'STUDENT';

export const allowsDownload = ({ downloadStatus }: AlbumParams): boolean => downloadStatus === 'Y';
