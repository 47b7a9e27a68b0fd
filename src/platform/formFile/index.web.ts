import { readFile } from '../browserFiles';
import type { AddFormFile } from './types';

export type * from './types';

export const addFormFile: AddFormFile = (form, field, { uri, name, type }) => {
  const content = readFile(uri);
  form.append(field, content.slice(0, content.size, type), name);
};
