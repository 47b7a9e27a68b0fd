import { Platform } from 'react-native';
import { getVideoMetaData, Video } from 'react-native-compressor';
import type { VideoCompressor } from './types';

export type * from './types';

const options =
  Platform.OS === 'ios'
    ? ({ compressionMethod: 'manual' } as const)
    : ({ compressionMethod: 'auto', minimumFileSizeForCompress: 0 } as const);

export const videoCompressor: VideoCompressor = {
  async compress(uri, onProgress) {
    try {
      const compressed = await Video.compress(uri, options, onProgress);
      // Android reports success also when the encoder or the sound track failed. Reading such a file rejects.
      if (Platform.OS === 'android') await getVideoMetaData(compressed);
      return compressed || null;
    } catch {
      return null;
    }
  },
};
