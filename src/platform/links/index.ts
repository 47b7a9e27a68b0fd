import { Linking, Platform } from 'react-native';
import { encodedUrl } from '../../lib/encodedUrl';
import type { Links } from './types';

export type * from './types';

/** Before iOS 17 a "tel:" link with a space would be taken for a file, which no app opens. */
const forSystem = (url: string) => (Platform.OS === 'ios' ? encodedUrl(url) : url);

export const links: Links = {
  initial: () => Linking.getInitialURL(),
  onLink(listener) {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  canOpen: async (url) => Linking.canOpenURL(forSystem(url)),
  async open(url) {
    await Linking.openURL(forSystem(url));
  },
};
