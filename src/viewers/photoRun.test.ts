import { files } from '../platform/files';
import { gallery } from '../platform/gallery';
import { downloadFile } from './files/downloadFile';
import { photoFileName, type PhotoRun, runPhotos } from './photoRun';

jest.mock('../platform/log', () => ({ rnLog: jest.fn() }));
jest.mock('../platform/gallery', () => ({
  gallery: { save: jest.fn(async (uri: string) => uri.includes('refused') && Promise.reject(new Error('no'))) },
}));
jest.mock('../platform/files', () => ({
  ...jest.requireActual('../platform/files/paths'),
  files: { remove: jest.fn(async () => undefined) },
}));
jest.mock('./files/downloadFile', () => ({
  downloadFile: jest.fn(async (url: string, folder: string, name: string) =>
    url.includes('missing') ? Promise.reject(new Error('404')) : `${folder}/${name}`,
  ),
}));

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
});

const start = (urls: string[], more: Partial<PhotoRun> = {}) =>
  runPhotos({
    urls,
    directory: '/documents',
    album: 'Album',
    waits: { beforeSave: 500, beforeNext: 300 },
    isStale: () => false,
    onFailure: async () => true,
    ...more,
  });

test.each([
  ['https://x/y/a.b.jpg?sign=c/d.e#f', 'a.b.jpg'],
  ['https://x.example/photo', 'photo.jpg'],
  ['https://x/..', 'file.jpg'],
  ['https://x/..\\..\\a.png', '....a.png'],
])('%s is kept as %s', (url, name) => expect(photoFileName(url)).toBe(name));

test('one photo at a time, with its waits', async () => {
  const run = start(['https://x/1.jpg', 'https://x/2.jpg']);
  const after = async (milliseconds: number) => {
    await jest.advanceTimersByTimeAsync(milliseconds);
    return [downloadFile, gallery.save].map((step) => jest.mocked(step).mock.calls.length).join();
  };
  const steps = [await after(499), await after(1), await after(299), await after(1), await after(500)];
  expect(steps).toEqual(['1,0', '1,1', '1,1', '2,1', '2,2']);
  expect(gallery.save).toHaveBeenLastCalledWith('file:///documents/saved-photos/2.jpg', 'photo', 'Album');
  expect(await run).toEqual([0, 1]);
  expect(jest.mocked(files.remove).mock.calls.flat()).toEqual([1, 2].map((n) => `/documents/saved-photos/${n}.jpg`));
});

test('the caller hears of each failure and says whether to go on', async () => {
  const onFailure = jest.fn(async (index: number, _step: string) => index < 3);
  const run = start(['', 'https://x/refused.jpg', 'https://x/3.jpg', 'https://x/missing.jpg', 'https://x/5.jpg'], {
    onFailure,
  });
  await jest.runAllTimersAsync();
  expect(await run).toEqual([2]);
  expect(onFailure.mock.calls.map((call) => call.join(' '))).toEqual(['0 download', '1 save', '3 download']);
});

test('a stale run ends without a word', async () => {
  const onFailure = jest.fn();
  const isStale = () => jest.mocked(downloadFile).mock.calls.length > 0;
  const run = start(['https://x/1.jpg', 'https://x/2.jpg'], { isStale, onFailure });
  await jest.runAllTimersAsync();
  expect(await run).toEqual([]);
  expect(onFailure).not.toHaveBeenCalled();
});
