export interface Orientation {
  lockToPortrait(): Promise<void>;
  unlockAll(): Promise<void>;
  lockToLandscape(): Promise<void>;
  /** "PORTRAIT", "PORTRAIT-UPSIDEDOWN", "LANDSCAPE-LEFT", "LANDSCAPE-RIGHT" or "UNKNOWN". */
  name(): Promise<string>;
}
