export interface Device {
  /** An identifier that stays the same for this device, or a rejection when the phone gives none. */
  uniqueId(): Promise<string>;
  isEmulator(): Promise<boolean>;
  brand: string;
  /** The name it is sold under: "iPhone XR". */
  model: string;
  /** The maker's identifier of the model: "iPhone11,8", "SM-A146P". */
  modelId: string;
  /** What the device says of itself, whatever its window's shape; layouts go by `isTabletSize`. */
  isTablet: boolean;
  /** The window's size now, and the whole screen's, in points. */
  windowSize(): { width: number; height: number };
  screenSize(): { width: number; height: number };
  /** Leaves the app where the system allows it; elsewhere it does nothing. */
  closeApp(): void;
}
