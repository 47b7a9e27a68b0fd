import { phone } from '../browserPhone';
import type { BrowserTab } from './types';

export type * from './types';

export const browserTab: BrowserTab = {
  isAvailable: async () => phone.browserTabs,
  async open(address) {
    phone.openedTabs.push(address);
    window.open(address, '_blank', 'noopener');
  },
};
