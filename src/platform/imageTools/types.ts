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
  /** The size after cropping; with one side alone the aspect ratio is kept. */
  resize?: Partial<Size>;
  format: 'png' | 'jpeg';
  /** Of a JPEG, from 0 to 1. */
  quality?: number;
}

/** Work on picture files. Sizes are in pixels and of the picture as it is seen, whichever way the camera was held. */
export interface ImageTools {
  size(uri: string): Promise<Size>;
  /** Writes a new file to the cache folder and returns its URI; the original stays. */
  edit(uri: string, editing: Editing): Promise<string>;
}
