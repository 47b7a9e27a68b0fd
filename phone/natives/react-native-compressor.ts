import { sampleFile } from '../support/disk';
import { emit, nativeModule } from '../support/native';

export const compressor = nativeModule('Compressor', {
  compress: jest.fn(async (_uri: string, { uuid }: { uuid: string; compressionMethod: string }) => {
    emit('videoCompressProgress', { uuid, data: { progress: 0.5 } });
    return sampleFile('balloons.mp4');
  }),
});
