export interface Cookies {
  /** Forgets those of the web pages and of the app's own requests, which share them. */
  forget(): void;
}
