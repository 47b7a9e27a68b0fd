import type { AddFormFile } from './types';

export type * from './types';

// React Native's FormData takes `{ uri, name, type }` and reads the file when the request is sent.
export const addFormFile: AddFormFile = (form, field, file) => form.append(field, file as unknown as Blob);
