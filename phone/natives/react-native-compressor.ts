import { statSync } from 'node:fs';
import { pathOf, sampleFile } from '../support/disk';
import { emit, nativeModule } from '../support/native';

let hasBackgroundTask = false;

/** iOS knows one background task at a time. */
async function setBackgroundTask(begins: boolean): Promise<void> {
  if (hasBackgroundTask === begins) throw new Error(begins ? 'There is one already.' : 'There is none.');
  hasBackgroundTask = begins;
}

export const compressor = nativeModule('Compressor', {
  compress: jest.fn(async (_uri: string, { uuid }: { uuid: string; compressionMethod: string }) => {
    emit('videoCompressProgress', { uuid, data: { progress: 0.5 } });
    return sampleFile('balloons.mp4');
  }),
  activateBackgroundTask: jest.fn((_options: object) => setBackgroundTask(true)),
  deactivateBackgroundTask: jest.fn((_options: object) => setBackgroundTask(false)),
  cancelCompression: jest.fn((_uuid: string) => undefined),
  getVideoMetaData: jest.fn(async (uri: string) => {
    const { size } = statSync(pathOf(uri));
    if (size === 0) throw new Error('setDataSource failed');
    return { size };
  }),
});
