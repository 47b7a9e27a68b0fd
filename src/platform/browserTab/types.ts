/** Over the whole screen with a grey bar; the same with the page's title; or, on iOS, as a dark sheet of less height. */
export type TabLook = 'plain' | 'titled' | 'sheet';

/** The system's browser, as a page over the app that a tap closes again. */
export interface BrowserTab {
  isAvailable(): Promise<boolean>;
  open(url: string, look?: TabLook): Promise<void>;
}
