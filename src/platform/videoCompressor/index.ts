import { Platform } from 'react-native';
import { Video } from 'react-native-compressor';
import type { VideoCompressor } from './types';

export type * from './types';

const options =
  Platform.OS === 'ios'
    ? ({ compressionMethod: 'manual' } as const)
    : ({ compressionMethod: 'auto', minimumFileSizeForCompress: 0 } as const);

export const videoCompressor: VideoCompressor = {
  compress: (uri, onProgress) =>
    Video.compress(uri, options, onProgress).then(
      (compressed) => compressed || null,
      () => null,
    ),
};
