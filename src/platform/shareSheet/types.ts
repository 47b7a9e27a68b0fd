export interface Share {
  /** Local files, by URI or path. On Android they must be in the temporary or the cache folder. */
  files: string[];
  title?: string;
  subject?: string;
  /** Their MIME type. */
  type?: string;
}

/** What the sheet reported. A real Android phone never names the app. */
export interface ShareResult {
  /** An app took the files. On Android only if that app says so, which most don't. */
  success: boolean;
  app?: string;
  message?: string;
}

export interface ShareSheet {
  /** Resolves when the sheet has closed, also without a choice; rejects when it can't be opened. */
  open(share: Share): Promise<ShareResult>;
}
