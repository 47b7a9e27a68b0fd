export interface OwnPictureProps {
  /** What `require` gives for the file. */
  source: number;
  /** The side of the square in which the whole picture fits. */
  side: number;
}
