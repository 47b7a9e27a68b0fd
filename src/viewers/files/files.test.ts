import { downloadFile } from './downloadFile';
import { fileKind } from './fileKind';
import { safeFileName } from './safeFileName';

const mockStored = new Map<string, string>();
let mockStatus = 200;

jest.mock('../../platform/files', () => ({
  files: {
    async download(url: string, file: string) {
      mockStored.set(file, `${mockStatus} from ${url}`);
      if (mockStatus === 0) throw new Error('The connection broke.');
      return { status: mockStatus };
    },
    async move(from: string, to: string) {
      mockStored.set(to, mockStored.get(from)!);
      mockStored.delete(from);
    },
    remove: async (file: string) => void mockStored.delete(file),
  },
}));

test.each([
  ['第3週 通告.pdf', '第3週 通告.pdf'],
  ['../../../etc/passwd', '......etcpasswd'],
  ['..\\menu\u0000\n.docx', '..menu.docx'],
  ['Menu #2 (50%)?.pdf', 'Menu 2 (50).pdf'],
  ['..', 'file'],
  ['/', 'file'],
])('%j becomes the local name %j', (name, local) => expect(safeFileName(name)).toBe(local));

test.each([
  ['file:///tmp/7_photo.JPG', 'photo'],
  ['https://school.example/a.b/song.mp3', 'media'],
  ['https://school.example/menu.pdf', 'pdf'],
  ['7_letter.pptx', 'document'],
  ['https://school.example/photos.zip', undefined],
  ['https://school.example/menu', undefined],
])('%s is shown as %s', (url, kind) => expect(fileKind(url)).toBe(kind));

test('a download takes the place of the earlier file only when it is whole and was found', async () => {
  mockStored.set('/tmp/menu.pdf', 'last week');
  for (mockStatus of [0, 404]) {
    await expect(downloadFile('https://a/menu', '/tmp', 'menu.pdf')).rejects.toThrow();
    expect([...mockStored]).toEqual([['/tmp/menu.pdf', 'last week']]);
  }
  mockStatus = 206;
  await expect(downloadFile('https://a/menu', '/tmp', '../menu.pdf')).resolves.toBe('/tmp/..menu.pdf');
  expect([...mockStored]).toContainEqual(['/tmp/..menu.pdf', '206 from https://a/menu']);
  expect(mockStored.size).toBe(2);
});
