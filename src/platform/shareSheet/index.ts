import NativeShare from 'react-native-share';
import { encodedUri } from '../files/paths';
import type { ShareSheet } from './types';

export type * from './types';

export const shareSheet: ShareSheet = {
  async open({ files, ...texts }) {
    const urls = files.map(encodedUri);
    // For a list Android offers only the apps that take several files at once, however short the list is.
    const shared = urls.length === 1 ? { url: urls[0]! } : { urls };
    const { success, message } = await NativeShare.open({ ...shared, ...texts, failOnCancel: false });
    // On iOS the message of a finished share names the app that took the files.
    return { success, message, ...(success && message && { app: message }) };
  },
};
