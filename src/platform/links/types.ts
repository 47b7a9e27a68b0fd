/** Links between apps. */
export interface Links {
  /** The link that started the app. */
  initial(): Promise<string | null>;
  onLink(listener: (url: string) => void): () => void;
  canOpen(url: string): Promise<boolean>;
  /** Rejects when no app handles the URL. */
  open(url: string): Promise<void>;
}
