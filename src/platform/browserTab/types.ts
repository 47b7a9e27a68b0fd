/** The system's browser, as a page over the app that a tap closes again. */
export interface BrowserTab {
  isAvailable(): Promise<boolean>;
  open(url: string): Promise<void>;
}
