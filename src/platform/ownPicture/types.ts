export interface OwnPictureProps {
  /** What `require` returns for the file. */
  source: number;
  /** The side of the square in which the whole picture fits. */
  side: number;
}

/** Begins to fetch a bundled image that is about to be shown. `source` is called only where there is something to fetch. */
export type PreloadPicture = (source: () => number) => void;
