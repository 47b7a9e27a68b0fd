// The phone's storage is a temporary folder of this machine, one for each test file.
import { copyFileSync, mkdirSync, rmSync } from 'node:fs';
import { randomUUID } from 'node:crypto';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';

export const home = join(tmpdir(), `family-app-phone-${randomUUID()}`);

/** Set `isFull`, and only half of a download finds room. */
export const disk = { isFull: false };

export function createDisk(): void {
  for (const folder of ['Documents', 'Caches', 'Library', 'tmp']) mkdirSync(join(home, folder), { recursive: true });
}

export const removeDisk = (): void => rmSync(home, { recursive: true, force: true });

export const pathOf = (uri: string): string => decodeURI(uri.replace(/^file:\/\//, ''));

/** The URI for a new file in the cache folder, where native libraries put what they make, some in a folder of their own. */
export function newCacheFile(extension: string, library = ''): string {
  const folder = join(home, 'Caches', library);
  mkdirSync(folder, { recursive: true });
  return `file://${join(folder, randomUUID() + extension)}`;
}

/** Puts a file of the school's shelf on the phone, and returns its URI. */
export function sampleFile(name: string, library?: string): string {
  const uri = newCacheFile(extname(name), library);
  copyFileSync(join(__dirname, '../../school/sites/shelf', name), pathOf(uri));
  return uri;
}
