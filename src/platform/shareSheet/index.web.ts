import { handOver, readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import type { ShareSheet } from './types';

export type * from './types';

/** The app that takes the files is the browser itself: it saves them where it saves all it downloads. */
export const shareSheet: ShareSheet = {
  async open(share) {
    const contents = share.files.map(readFile);
    phone.shared.push(share);
    if (phone.sharesWith === null) return { success: false, message: 'CANCELED' };
    share.files.forEach((file, index) => handOver(file, contents[index]!));
    return { success: true, app: phone.sharesWith, message: phone.sharesWith };
  },
};
