import NativeShare from 'react-native-share';
import type { ShareSheet } from './types';

export type * from './types';

export const shareSheet: ShareSheet = {
  async open({ files, ...texts }) {
    const { success, message } = await NativeShare.open({ urls: files, ...texts, failOnCancel: false });
    // The message of a finished share names the app that took the files.
    return { message, ...(success && message && { app: message }) };
  },
};
