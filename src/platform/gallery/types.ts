export type GalleryKind = 'photo' | 'video';

/** The newest entries of the gallery. */
export interface GalleryListing {
  /** Each names an entry and can be shown as a picture; `fileOf` leads to its file. */
  uris: string[];
  hasMore: boolean;
}

export interface Gallery {
  /**
   * Up to `count` entries of all albums, the newest first: JPEG and PNG photos, or MP4, MOV and 3GP videos. None, and
   * `onRefused` is called, where the person or the build doesn't let the app read them.
   */
  list(kind: GalleryKind, count: number, onRefused: () => void): Promise<GalleryListing>;
  /** The "file://" URI of a listed entry. Where there is none, the entry's own: whoever reads it reports that. */
  fileOf(uri: string): Promise<string>;
  /** Whether the person lets the app save photos. Asks where that is undecided. */
  maySavePhotos(): Promise<boolean>;
  /**
   * Puts a copy of a local file into the phone's photo gallery: into the album of that name where the person lets the app
   * see albums, else where new pictures go. Asks for the permission when it is missing. Rejects when the person or the
   * gallery refuses.
   */
  save(uri: string, kind: GalleryKind, album?: string): Promise<void>;
}
