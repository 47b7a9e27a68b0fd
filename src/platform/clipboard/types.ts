export interface Clipboard {
  /** Best effort: a phone that refuses says nothing. */
  setText(text: string): void;
}
