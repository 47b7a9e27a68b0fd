import { MediaHandler } from './MediaHandler';

const mockDone: string[] = [];
let mockRefusal = '';

jest.mock('../platform/system', () => ({ system: { os: 'android' } }));
jest.mock('../platform/log', () => ({ rnLog: jest.fn() }));
jest.mock('../ui', () => ({
  showToast: ({ title, text }: { title: string; text: string }) => mockDone.push(`${title}: ${text}`),
}));
jest.mock('../platform/files', () => ({
  ...jest.requireActual<object>('../platform/files/paths'),
  files: { folders: { cache: '/cache' } },
}));
jest.mock('./files/downloadFile', () => ({
  async downloadFile(address: string, folder: string, name: string) {
    if (address.includes('missing')) throw new Error('The server answered 404.');
    mockDone.push('downloaded');
    return `${folder}/${name.replace(/\d+/, 'N')}`;
  },
}));
jest.mock('../platform/gallery', () => ({
  async save(file: string, kind: string) {
    if (mockRefusal) throw new Error(mockRefusal);
    mockDone.push(`${kind} ${file}`);
  },
  get gallery() {
    return this;
  },
}));
jest.mock('../platform/shareSheet', () => ({
  shareSheet: {
    open: ({ files, type }: { files: string[]; type: string }) => {
      mockDone.push(`shared ${files[0]} as ${type}`);
      return new Promise(() => undefined); // the person looks at the sheet
    },
  },
}));

const saved = 'Success: Saved to gallery successfully!';

test.each([
  ['', '', ['Action Failed: URL is empty']],
  ['file:///tmp/clip.mov', '', ['video file:///tmp/clip.mov', saved]],
  ['https://a/clip.MP4', '', ['downloaded', 'video file:///cache/temp_file_N.mp4', saved]],
  ['https://a/song.mp3', 'No sounds here', ['downloaded', 'Action Failed: No sounds here']],
  ['https://a/missing.jpg', '', ['Action Failed: The server answered 404.']],
  ['https://a/letter.docx', '', ['downloaded', 'Action Failed: Unsupported file format']],
  [
    'https://a/menu.pdf',
    '',
    ['downloaded', 'shared file:///cache/temp_file_N.pdf as application/pdf', 'Complete: Share menu opened'],
  ],
])('%j', async (url, refusal, done) => {
  mockDone.length = 0;
  mockRefusal = refusal;
  const media = new MediaHandler();
  media.setUrl(url);
  await media.action();
  expect(mockDone).toEqual(done);
});
