export interface Size {
  width: number;
  height: number;
}

export interface Area extends Size {
  x: number;
  y: number;
}

export interface Editing {
  /** The part that stays. */
  crop?: Area;
  /** What is left is drawn in this size; with one side alone the other follows. */
  resize?: Partial<Size>;
  format: 'png' | 'jpeg';
  /** Of a JPEG, from 0 to 1. */
  quality?: number;
}

/** Work on picture files. Sizes are in pixels and of the picture as it is seen, whichever way the camera was held. */
export interface ImageTools {
  size(uri: string): Promise<Size>;
  /** Writes a new file into the cache folder and gives its uri; the first one stays. */
  edit(uri: string, editing: Editing): Promise<string>;
}
