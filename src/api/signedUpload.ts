import { extensionOf } from '../lib/extensionOf';
import { files, type OnProgress, pathOf } from '../platform/files';
import { rnLog } from '../platform/log';
import type { ApiResponse } from './response';
import { readResponse } from './response';
import type { Field } from './familyRequest';

/** A back end's leave to put one file into its object storage. */
export interface SignedUploadGrant {
  /** Secret: who has it can write there. */
  sign_url: string;
  /** By this the storage tells the back end of the file. Secret too, and sent back as it came. */
  'x-oss-callback': string;
}

/** A file as the back end keeps it. */
export interface UploadedFile {
  id: string | number;
  file: string;
  name: string;
}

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
export async function describeFile(address: string): Promise<UploadFileMeta> {
  const name = pathOf(address).split('/').at(-1) ?? '';
  return {
    name,
    size: await files.size(address),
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

/**
 * Puts a file of the phone into a back end's object storage. Each service asks for its grant in a way of its own. The
 * storage answers what the back end says of the file: a refusal there is one here, whatever the HTTP status.
 */
export async function signedUpload(
  address: string,
  askForGrant: (meta: UploadFileMeta) => Promise<ApiResponse<SignedUploadGrant>>,
): Promise<ApiResponse<UploadedFile & { size: number }>> {
  try {
    const meta = await describeFile(address);
    const grant = await askForGrant(meta);
    if (!grant.ok) return grant;
    rnLog('fileJson', { name: meta.name, size: meta.size, type: meta.type });
    const stored = await putFile(address, meta.type, grant.data);
    return stored.ok ? { ...stored, data: { ...stored.data, size: meta.size } } : stored;
  } catch (error) {
    // The message may quote the signed address.
    rnLog('putFile Error', String(error).replace(/\w+:\/\/\S+/g, '…'));
    return { ok: false, reason: 'noConnection' };
  }
}

async function putFile(address: string, type: string, grant: SignedUploadGrant): Promise<ApiResponse<UploadedFile>> {
  const onProgress: OnProgress = (written, total) => rnLog('UploadProgress', { written, total });
  const { status, body } = await files.upload(address, grant.sign_url, {
    method: 'PUT',
    headers: { 'Content-Type': type, 'x-oss-callback': grant['x-oss-callback'] },
    onProgress,
  });
  const answer = readResponse<UploadedFile>(body);
  rnLog('response123', { status, result: answer.result });
  return status === 200 ? answer : { ok: false, reason: 'status' };
}
