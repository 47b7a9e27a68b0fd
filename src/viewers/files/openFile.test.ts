import type { RootAccess } from '../../shell';
import { openFile } from './openFile';
import { encodedAddress, shareCopyName } from './shareCopy';

const mockDone: string[] = [];
const mockPhone = { os: 'android', opens: true };

jest.mock('../../platform/log', () => ({ log: jest.fn() }));
jest.mock('../../platform/system', () => ({
  get system() {
    return mockPhone;
  },
}));
jest.mock('../../platform/links', () => ({ links: { open: async (url: string) => void mockDone.push(url) } }));
jest.mock('../../platform/files', () => ({
  ...jest.requireActual<object>('../../platform/files/paths'),
  files: { folders: { temporary: '/tmp' } },
}));
jest.mock('./downloadFile', () => ({
  downloadFile: async (_address: string, folder: string, name: string) => `${folder}/${name}`,
}));
jest.mock('../../platform/documentViewer', () => ({
  documentViewer: {
    async open(file: string) {
      if (!mockPhone.opens) throw new Error('No app');
      mockDone.push(file);
    },
  },
}));

const app = {
  merge: ({ isRefreshing }: { isRefreshing: boolean }) => mockDone.push(isRefreshing ? 'busy' : 'ready'),
  state: {
    navigator: {
      navigate: (
        route: string,
        { photos, videos, pdfUrl }: { photos?: string[]; videos?: string[]; pdfUrl?: string },
      ) => mockDone.push(`${route} ${(photos ?? videos)?.[0]?.replace(/\?\d+$/, '?now') ?? pdfUrl}`),
    },
  },
} as unknown as RootAccess;

const store = 'https://play.google.com/store/search?q=xlsx&c=apps';

test.each([
  ['file:///tmp/7_a.JPG', 'android', true, ['GroupChatPhotoCarousel file:///tmp/7_a.JPG?now']],
  ['https://a/song.mp3', 'ios', true, ['GroupChatVideoPlayer https://a/song.mp3']],
  ['file:///tmp/7_a.pdf', 'ios', true, ['PDFViewer file:///tmp/7_a.pdf']],
  ['https://a/trip.docx', 'ios', true, ['busy', 'ready', '/tmp/documents/Document.docx']],
  ['file:///tmp/7_fees.xlsx', 'android', true, ['file:///tmp/7_fees.xlsx']],
  ['file:///tmp/7_fees.xlsx', 'android', false, [store]],
  ['file:///tmp/7_fees.xlsx', 'ios', false, []],
  ['file:///tmp/7_photos.zip', 'android', true, []],
])('%s on %s, with an app for it: %s', async (address, os, opens, done) => {
  mockDone.length = 0;
  Object.assign(mockPhone, { os, opens });
  await openFile(app, address);
  expect(mockDone).toEqual(done);
});

test.each([
  ['https://a/photos/IMG_01.jpg?v=3', 'IMG_01.jpg'],
  ['https://a/a.b.jpg', 'a.b'],
  ['https://a/photo', undefined],
])('%s is shared as %s', (address, name) => expect(shareCopyName(address)).toBe(name));

test.each([
  ['https://a/通告 1.pdf?v=1&x=/', 'https://a/%E9%80%9A%E5%91%8A%201.pdf?v=1&x=/'],
  ['https://a/%E9%80%9A%201.pdf', 'https://a/%E9%80%9A%201.pdf'],
  ['https://a/50%.pdf', 'https://a/50%25.pdf'],
])('%s is asked for as %s', (address, encoded) => expect(encodedAddress(address)).toBe(encoded));
