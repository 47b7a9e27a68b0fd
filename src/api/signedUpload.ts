import { extensionOf } from '../lib/extensionOf';
import { lastSegment } from '../lib/lastSegment';
import { files, pathOf } from '../platform/files';
import { rnLog } from '../platform/log';
import type { Field } from './form';
import type { UploadOptions } from './familyUpload';
import * as read from './read';
import { type ApiResponse, readResponse } from './response';

/** A back end's permission to put one file into its object storage. */
export const signedUploadGrant = read.record({
  /** Secret: who has it can write there. */
  sign_url: read.required(read.text),
  /** By this the storage tells the back end of the file. Secret too, and sent back as it came. */
  'x-oss-callback': read.text,
});
export type SignedUploadGrant = read.Read<typeof signedUploadGrant>;

/** A file as the back end keeps it. */
export const uploadedFile = read.record({ id: read.required(read.id), file: read.text, name: read.text });
export type UploadedFile = read.Read<typeof uploadedFile>;

/** What a back end wants to know of a file before it grants the upload. */
export interface UploadFileMeta {
  name: string;
  /** In bytes. */
  size: number;
  type: string;
  /** The moment of the request. */
  moment: Date;
}

const types: Partial<Record<string, string>> = { png: 'image/png', mp4: 'video/mp4', mov: 'video/quicktime' };

/** Describes a file of the phone. */
export async function describeFile(uri: string): Promise<UploadFileMeta> {
  const name = lastSegment(pathOf(uri));
  return {
    name,
    size: await files.size(uri),
    type: types[extensionOf(name)] ?? 'image/jpeg',
    moment: new Date(),
  };
}

/** The description as most services read it. */
export const metaFields = ({ name, size, type, moment }: UploadFileMeta): Field[] => [
  ['meta[lastModified]', moment.getTime()],
  ['meta[lastModifiedDate]', moment.toISOString()],
  ['meta[name]', name],
  ['meta[size]', size],
  ['meta[type]', type],
];

interface SignedUploadOptions extends UploadOptions {
  /** The content type, for a service with a table of its own. */
  type?: string;
}

/**
 * Puts a local file into a back end's object storage. Each service asks for its grant in a way of its own. The storage
 * responds with what the back end says of the file, which `reader` reads: a refusal there is one here, whatever the
 * HTTP status.
 */
export async function signedUpload<Stored>(
  uri: string,
  requestGrant: (meta: UploadFileMeta) => Promise<ApiResponse<SignedUploadGrant>>,
  reader: read.Reader<Stored>,
  { accept, onProgress, type }: SignedUploadOptions = {},
): Promise<ApiResponse<{ stored: Stored; meta: UploadFileMeta }>> {
  try {
    const meta = { ...(await describeFile(uri)), ...(type && { type }) };
    const grant = await requestGrant(meta);
    if (!grant.ok) return grant;
    rnLog('fileJson', { name: meta.name, size: meta.size, type: meta.type });
    const { status, body } = await files.upload(uri, grant.data.sign_url, {
      method: 'PUT',
      headers: { 'Content-Type': meta.type, 'x-oss-callback': grant.data['x-oss-callback'] },
      onProgress(written, total) {
        rnLog('UploadProgress', { written, total });
        onProgress?.({ loaded: written, total });
      },
    });
    const response = readResponse(body, (data) => ({ stored: reader(data), meta }), accept);
    rnLog('response123', { status, result: response.result });
    return status === 200 ? response : { ok: false, reason: 'status' };
  } catch (error) {
    rnLog('putFile Error', String(error));
    return { ok: false, reason: 'noConnection' };
  }
}
