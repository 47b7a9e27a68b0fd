import * as fs from 'node:fs';
import { dirname } from 'node:path';
import { disk, home } from '../support/disk';
import { send } from '../support/http';
import { emit, isIos, nativeModule } from '../support/native';

type Callback = (error: string | null, ...results: unknown[]) => void;

function callBack(done: Callback, work: () => unknown): void {
  let result;
  try {
    result = work();
  } catch (error) {
    return done(String(error));
  }
  done(null, result);
}

/** iOS parses the path as a url. A file that isn't found goes out as an empty body. */
function readToSend(file: string): Buffer {
  const path = isIos ? decodeURIComponent(file.replace(/[?#].*/, '')) : file;
  const isValid = !isIos || /^[!-~]+$/.test(file);
  return isValid && fs.existsSync(path) ? fs.readFileSync(path) : Buffer.alloc(0);
}

/** A download into `path`, or an upload of the file that `body` names. */
async function transfer(
  { path }: { path?: string },
  taskId: string,
  method: string,
  url: string,
  headers: Record<string, string>,
  body?: string,
) {
  const file = /^ReactNativeBlobUtil-file:\/\/(.*)/.exec(body ?? '')?.[1];
  const sent = file ? readToSend(file) : body;
  const response = await send(url, method, headers, sent);
  const total = String((sent ?? response.body).length);
  emit(sent ? 'ReactNativeBlobUtilProgress-upload' : 'ReactNativeBlobUtilProgress', { taskId, written: total, total });
  const info = { status: response.status };
  emit('ReactNativeBlobUtilState', { taskId, ...info, headers: response.headers });
  if (!path) return ['utf8', response.body.toString(), info];
  const room = disk.isFull ? response.body.length / 2 : Infinity;
  fs.writeFileSync(path, response.body.subarray(0, room));
  // iOS doesn't look whether the writing succeeds.
  if (disk.isFull && !isIos) throw new Error('Download interrupted.');
  return ['path', path, info];
}

export const blobUtil = nativeModule('ReactNativeBlobUtil', {
  getConstants: () => ({
    DocumentDir: `${home}/Documents`,
    CacheDir: `${home}/Caches`,
    LibraryDir: `${home}/Library`,
    LegacySDCardDir: `${home}/sdcard`,
  }),

  exists: (path: string, done: (exists: boolean) => void) => done(fs.existsSync(path)),
  stat: (path: string, done: Callback) =>
    callBack(done, () => {
      const { size, mtimeMs } = fs.statSync(path);
      return { size: String(size), lastModified: Math.trunc(mtimeMs) };
    }),
  ls: async (path: string) => fs.readdirSync(path),
  mkdir: async (path: string) => void fs.mkdirSync(path, { recursive: true }),
  unlink: (path: string, done: Callback) => callBack(done, () => fs.rmSync(path, { recursive: true, force: true })),
  mv: (from: string, to: string, done: Callback) => callBack(done, () => fs.renameSync(from, to)),
  cp: (from: string, to: string, done: Callback) => callBack(done, () => fs.copyFileSync(from, to)),
  readFile: async (path: string, encoding: BufferEncoding) => fs.readFileSync(path, encoding),
  async writeFile(path: string, encoding: BufferEncoding, data: string) {
    fs.mkdirSync(dirname(path), { recursive: true });
    fs.writeFileSync(path, data, encoding);
  },

  fetchBlob(...args: [...Required<Parameters<typeof transfer>>, Callback]) {
    const [options, taskId, method, url, headers, body, done] = args;
    transfer(options, taskId, method, url, headers, body).then(
      (results) => done(null, ...results),
      (error) => done(String(error)),
    );
  },
  fetchBlobForm() {},
  cancelRequest() {},
  enableProgressReport() {},
  enableUploadProgressReport() {},

  /** A document is opened: by iOS's preview, by another app on Android. */
  presentPreview: jest.fn(async (_uri: string) => undefined),
  actionViewIntent: jest.fn(async (_path: string, _mimeType: string) => undefined),
});
