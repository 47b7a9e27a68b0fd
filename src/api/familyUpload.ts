import { addFormFile, type FormFile } from '../platform/formFile';
import type { Field, RequestOptions } from './form';
import { Futch, type OnUploadProgress } from './futch';
import type { Reader } from './read';
import { type ApiResponse, readResponse, receive } from './response';

export type FileField = readonly [name: string, file: FormFile];

export interface UploadOptions extends Pick<RequestOptions, 'accept'> {
  onProgress?: OnUploadProgress;
}

/** A multipart form to the family interface, in the given order. It never throws and is never repeated by itself. */
export function familyUpload<Data>(
  url: string,
  fields: readonly (Field | FileField)[],
  reader: Reader<Data>,
  { accept, onProgress }: UploadOptions = {},
): Promise<ApiResponse<Data>> {
  const post = async () => {
    const form = new FormData();
    for (const [name, value] of fields) {
      if (typeof value === 'object' && value !== null) addFormFile(form, name, value);
      else form.append(name, String(value ?? ''));
    }
    const { status, responseText } = await Futch(url, { method: 'post', body: form }, onProgress);
    return { status, body: responseText };
  };
  return receive(post, (body) => readResponse(body, reader, accept));
}
