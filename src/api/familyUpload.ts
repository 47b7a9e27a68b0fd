import { addFormFile, type FormFile } from '../platform/formFile';
import type { ApiResponse } from './response';
import { readResponse } from './response';
import type { FamilyRequestOptions, Field } from './familyRequest';
import { Futch } from './futch';

export type FileField = readonly [name: string, file: FormFile];

interface FamilyUploadOptions extends Pick<FamilyRequestOptions, 'accept'> {
  onProgress?: (progress: { loaded: number; total: number }) => void;
}

/** A form with files to the family interface, in the given order. It never throws and is never repeated by itself. */
export async function familyUpload<Data = unknown>(
  address: string,
  fields: readonly (Field | FileField)[],
  { accept, onProgress }: FamilyUploadOptions = {},
): Promise<ApiResponse<Data>> {
  try {
    const form = new FormData();
    for (const [name, value] of fields) {
      if (typeof value === 'object' && value !== null) addFormFile(form, name, value);
      else form.append(name, String(value ?? ''));
    }
    const request = await Futch(address, { method: 'post', body: form }, onProgress);
    return readResponse<Data>(request.responseText, accept);
  } catch {
    return { ok: false, reason: 'noConnection' };
  }
}
