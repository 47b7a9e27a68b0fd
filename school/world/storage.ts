import { randomBytes } from 'node:crypto';
import type { Slice, World } from '.';
import type { ApiResult } from '../core/call';

/** A file that an app has sent to the object storage. */
export interface StoredFile {
  id: string;
  name: string;
  type: string;
  bytes: Buffer;
  /** Below the school's origin. */
  path: string;
  isDeleted?: boolean;
}

/** What a back end was told about a file before it was sent. */
export interface FileMeta {
  name: string;
  type: string;
  size: number;
}

/** The permission to send one file. */
export interface Grant extends FileMeta {
  signature: string;
  /** Comes back with the file, unchanged. */
  callback: string;
  /** How the back end answers when the storage calls it about the file. */
  whenStored(file: StoredFile): ApiResult;
}

declare module '.' {
  interface World {
    storage: { grants: Map<string, Grant>; files: Map<string, StoredFile> };
  }
}

export const slice: Slice<'storage'> = { storage: () => ({ grants: new Map(), files: new Map() }) };

/** Larger files are refused, by the back end that is asked and by the storage. */
export const maxUploadSize = 5 * 1024 * 1024;
export const tooLarge = 110;

/** Lets one file into the storage: the `data` of a grant's response. */
export function grantUpload(world: World, origin: string, meta: FileMeta, whenStored: Grant['whenStored']) {
  const key = randomBytes(9).toString('hex');
  const signature = randomBytes(20).toString('base64');
  const callback = Buffer.from(JSON.stringify({ callbackUrl: `${origin}/stored`, key })).toString('base64');
  world.storage.grants.set(key, { ...meta, signature, callback, whenStored });
  return {
    sign_url: `${origin}/storage/${key}?signature=${encodeURIComponent(signature)}`,
    'x-oss-callback': callback,
  };
}
