import { Platform } from 'react-native';
import { getVideoMetaData, Video } from 'react-native-compressor';
import { lastSegment } from '../../lib/lastSegment';
import { files } from '../files';
import { failOnStall } from '../files/failOnStall';
import type { VideoCompressor } from './types';

export type * from './types';

const options =
  Platform.OS === 'ios'
    ? ({ compressionMethod: 'manual' } as const)
    : ({ compressionMethod: 'auto', minimumFileSizeForCompress: 0 } as const);

/** An encoder that the system has taken away, as behind other apps, may never tell. */
const compressed = (uri: string, onProgress: (share: number) => void): Promise<string> =>
  failOnStall((report) => {
    let id = '';
    const getCancellationId = (given: string) => void (id = given);
    return {
      response: Video.compress(uri, { ...options, getCancellationId }, (share) => report(share, 1)),
      abort: () => Video.cancelCompression(id),
    };
  }, onProgress);

export const videoCompressor: VideoCompressor = {
  async compress(uri, onProgress) {
    const copy = await compressed(uri, onProgress).catch(() => '');
    // iOS hands back the original when its encoder failed.
    if (copy === '' || lastSegment(copy) === lastSegment(uri)) return null;
    if (Platform.OS === 'ios') return copy;
    try {
      // Android reports success also when the encoder or the sound track failed. Reading such a file rejects.
      await getVideoMetaData(copy);
      return copy;
    } catch {
      await files.remove(copy).catch(() => undefined);
      return null;
    }
  },
};
