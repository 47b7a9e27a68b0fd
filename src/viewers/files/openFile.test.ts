import { type FileOpener, openFile } from './openFile';
import { shareCopyName } from './shareCopy';

const mockDone: string[] = [];
const mockPhone = { os: 'android', opens: true };

jest.mock('../../platform/log', () => ({ rnLog: jest.fn() }));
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
jest.mock('../../ui', () => ({ showToast: ({ text }: { text: string }) => mockDone.push(text) }));
jest.mock('./downloadFile', () => ({
  async downloadFile(uri: string, folder: string, name: string) {
    if (uri.includes('missing')) throw new Error('The server responded with 404.');
    return `${folder}/${name}`;
  },
}));
jest.mock('../../platform/documentViewer', () => ({
  documentViewer: {
    async open(file: string) {
      if (!mockPhone.opens) throw new Error('No app');
      mockDone.push(file);
    },
  },
}));

const screen = {
  closed: false,
  language: 'english',
  async whileBusy(work: () => Promise<unknown>) {
    mockDone.push('busy');
    return work().finally(() => mockDone.push('ready'));
  },
  navigation: {
    navigate: (route: string, { photos, videos, pdfUrl }: { photos?: string[]; videos?: string[]; pdfUrl?: string }) =>
      mockDone.push(`${route} ${(photos ?? videos)?.[0]?.replace(/\?\d+$/, '?now') ?? pdfUrl}`),
  },
} as FileOpener;

beforeEach(() => jest.useFakeTimers());
// Until then another document doesn't open.
afterEach(() => jest.runAllTimers());

const store = 'https://play.google.com/store/search?q=xlsx&c=apps';

test.each([
  ['file:///tmp/7_a.JPG', 'android', true, ['GroupChatPhotoCarousel file:///tmp/7_a.JPG?now']],
  ['https://a/a.png?key=1.2', 'ios', true, ['GroupChatPhotoCarousel https://a/a.png?key=1.2']],
  ['data:image/png;base64,AAAA', 'ios', true, ['GroupChatPhotoCarousel data:image/png;base64,AAAA']],
  ['https://a/song.mp3', 'ios', true, ['GroupChatVideoPlayer https://a/song.mp3']],
  ['file:///tmp/7_a.pdf', 'ios', true, ['PDFViewer file:///tmp/7_a.pdf']],
  ['https://a/trip.docx', 'ios', true, ['busy', 'ready', '/tmp/documents/Document.docx']],
  ['https://a/missing.docx', 'android', true, ['https://a/missing.docx']],
  ['wallet://pay/a.docx', 'android', true, []],
  ['https://a/missing.docx', 'ios', true, ['busy', 'ready', expect.stringContaining('could not be opened')]],
  ['file:///tmp/7_fees.xlsx', 'android', true, ['file:///tmp/7_fees.xlsx']],
  ['file:///tmp/7_fees.xlsx', 'android', false, [store]],
  ['file:///tmp/7_fees.xlsx', 'ios', false, [expect.stringContaining('cannot open this kind')]],
  ['file:///tmp/7_photos.zip', 'android', true, ['file:///tmp/7_photos.zip']],
  ['https://a/cake.heic', 'ios', true, ['busy', 'ready', '/tmp/documents/Document.heic']],
])('%s on %s, with an app for it: %s', async (uri, os, opens, done) => {
  mockDone.length = 0;
  Object.assign(mockPhone, { os, opens });
  await openFile(screen, uri);
  expect(mockDone).toEqual(done);
});

test('a double tap opens a document once', async () => {
  mockDone.length = 0;
  Object.assign(mockPhone, { os: 'ios', opens: true });
  await Promise.all([1, 2].map(() => openFile(screen, 'file:///tmp/7_trip.docx')));
  await openFile(screen, 'file:///tmp/7_trip.docx');
  expect(mockDone).toEqual(['file:///tmp/7_trip.docx']);
});

test.each([
  ['https://a/photos/IMG_01.jpg?v=3', 'IMG_01.jpg'],
  ['https://a/a.b.jpg', 'a.b'],
  ['https://a/qr.png?pass=a/b.c', 'qr.png'],
  ['https://a/photo', undefined],
  ['', undefined],
])('%s is shared as %s', (uri, name) => expect(shareCopyName(uri)).toBe(name));
