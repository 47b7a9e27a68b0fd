export type GalleryKind = 'photo' | 'video';

export interface Gallery {
  /**
   * Puts a copy of a local file into the phone's photo gallery, into the album of that name or where new pictures go.
   * Asks for the permission when it is missing. Rejects when the person or the gallery refuses.
   */
  save(uri: string, kind: GalleryKind, album?: string): Promise<void>;
}
