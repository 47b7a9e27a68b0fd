export interface VideoCompressor {
  /** The URI of a smaller copy, or null when none could be made. `onProgress` goes from 0 to 1. Never rejects. */
  compress(uri: string, onProgress: (share: number) => void): Promise<string | null>;
}
