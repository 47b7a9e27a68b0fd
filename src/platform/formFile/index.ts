import type { AddFormFile } from './types';

export type * from './types';

// React Native's own forms read the file behind such a record when they are sent.
export const addFormFile: AddFormFile = (form, field, file) => form.append(field, file as unknown as Blob);
