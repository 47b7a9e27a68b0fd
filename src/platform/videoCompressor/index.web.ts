import type { VideoCompressor } from './types';

export type * from './types';

/** A browser makes no smaller copy. */
export const videoCompressor: VideoCompressor = { compress: async () => null };
