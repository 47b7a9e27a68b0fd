import { strFromU8 } from 'fflate';
import { files } from '../files';
import type { Workbook } from './types';
import { xlsxBytes } from './xlsx';

export type * from './types';

export const workbook: Workbook = {
  write: async (file, sheet) => files.write(file, btoa(strFromU8(xlsxBytes(sheet), true)), 'base64'),
};
