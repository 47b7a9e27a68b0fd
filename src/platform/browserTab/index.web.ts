import { phone } from '../browserPhone';
import type { BrowserTab } from './types';

export type * from './types';

export const browserTab: BrowserTab = {
  isAvailable: async () => phone.browserTabs,
  async open(url) {
    phone.openedTabs.push(url);
    window.open(url, '_blank', 'noopener');
  },
};
