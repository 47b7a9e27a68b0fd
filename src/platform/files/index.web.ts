import { readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import { playedSystem } from '../browserSetup';
import { failOnStall } from './failOnStall';
import { pathOf } from './paths';
import type { Files } from './types';

export type * from './types';
export { StalledTransfer } from './failOnStall';
export { uriOf, isLocal, pathOf } from './paths';

const changed = new WeakMap<Blob, number>();

function keep(file: string, content: Blob) {
  changed.set(content, Date.now());
  phone.files[pathOf(file)] = content;
}

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));

/** Reads a response chunk by chunk, so that the progress is a real one. */
async function readResponse(response: Response, onChunk: (done: number) => void): Promise<Blob> {
  const reader = response.body?.getReader();
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  let done = 0;
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    chunks.push(piece.value);
    onChunk((done += piece.value.length));
  }
  return new Blob(chunks, { type: response.headers.get('content-type') ?? '' });
}

/** The files of the browser's phone live as long as the page: `window.phone.files` holds them by their paths. */
export const files: Files = {
  folders: {
    temporary: '/tmp',
    cache: '/cache',
    documents: '/documents',
    library: playedSystem === 'ios' ? '/library' : '/documents',
  },
  exists: async (file) => Object.keys(phone.files).some((path) => `${path}/`.startsWith(`${pathOf(file)}/`)),
  size: async (file) => readFile(file).size,
  async list(folder) {
    const start = `${pathOf(folder)}/`;
    return Object.entries(phone.files)
      .filter(([path]) => path.startsWith(start) && !path.slice(start.length).includes('/'))
      .map(([path, content]) => ({
        name: path.slice(start.length),
        path,
        size: content.size,
        changed: changed.get(content) ?? 0,
      }));
  },
  async write(file, content, encoding) {
    keep(file, new Blob([encoding === 'base64' ? bytesOf(content) : content]));
  },
  async move(from, to) {
    const content = readFile(from);
    delete phone.files[pathOf(from)];
    keep(to, content);
  },
  async copy(from, to) {
    const content = readFile(from);
    keep(to, content.slice(0, content.size, content.type));
  },
  async remove(file) {
    for (const path of Object.keys(phone.files)) {
      if (`${path}/`.startsWith(`${pathOf(file)}/`)) delete phone.files[path];
    }
  },
  download: (url, file, onProgress) =>
    failOnStall((report) => {
      const request = new AbortController();
      const load = async () => {
        const response = await fetch(url, { signal: request.signal });
        const total = Number(response.headers.get('content-length') ?? -1);
        keep(file, await readResponse(response, (done) => report(done, total)));
        return { status: response.status };
      };
      return { response: load(), abort: () => request.abort() };
    }, onProgress),
  upload: (file, url, { method, headers, onProgress }) =>
    failOnStall((report) => {
      const request = new XMLHttpRequest();
      const response = new Promise<{ status: number; body: string }>((resolve, reject) => {
        request.open(method, url);
        Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
        request.upload.onprogress = ({ loaded, total }) => report(loaded, total);
        request.onload = () => resolve({ status: request.status, body: request.responseText });
        request.onerror = () => reject(new Error('The server could not be reached.'));
        request.send(readFile(file));
      });
      return { response, abort: () => request.abort() };
    }, onProgress),
};
