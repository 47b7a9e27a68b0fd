export type MediaKind = 'photo' | 'video';

export interface PickedFile {
  uri: string;
  fileName?: string | null;
  /** In pixels, as it is seen. */
  width: number;
  height: number;
}

/** Either the files, in the order in which they were chosen, or why there are none. */
export interface PickerResult {
  didCancel?: true;
  /** The camera or the library could not be opened, or may not be used. */
  error?: string;
  assets?: PickedFile[];
}

export interface MediaOptions {
  kind: MediaKind;
  /** Of a photo, from 0 to 1; full when absent. The browser hands a file over as it is. */
  quality?: number;
}

export interface CameraOptions extends MediaOptions {
  facing: 'front' | 'back';
  /** How long a video may be. */
  seconds?: number;
  /** The best when absent. Only iOS can be told. */
  videoQuality?: 'medium';
}

export interface LibraryOptions extends MediaOptions {
  /** How many may be chosen; 1 when absent. */
  limit?: number;
}

/** Photos and videos, over the whole screen. Neither call rejects. */
export interface PhotoPicker {
  /** Takes one with the phone's camera. */
  camera(options: CameraOptions): Promise<PickerResult>;
  /** Lets the person choose; the system's own picker needs no permission. */
  library(options: LibraryOptions): Promise<PickerResult>;
}
