import { phone } from '../browserPhone';
import type { Clipboard } from './types';

export type * from './types';

export const clipboard: Clipboard = {
  setText(text) {
    phone.clipboard = text;
    // Only a secure page has the computer's clipboard.
    navigator.clipboard?.writeText(text).catch(() => undefined);
  },
};
