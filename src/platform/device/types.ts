export interface Device {
  /** An identifier that stays the same for this device, or a rejection when the phone gives none. */
  uniqueId(): Promise<string>;
  isEmulator(): Promise<boolean>;
  brand: string;
  model: string;
  /** The window's size now, and the whole screen's, in points. */
  windowSize(): { width: number; height: number };
  screenSize(): { width: number; height: number };
  /** Leaves the app where the system allows it; elsewhere it does nothing. */
  closeApp(): void;
}
