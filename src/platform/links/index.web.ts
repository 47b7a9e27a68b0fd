import { phone, signals } from '../browserPhone';
import type { Links } from './types';

export type * from './types';

const schemeOf = (url: string) => url.slice(0, url.indexOf(':')).toLowerCase();
const isPage = (url: string) => /^https?:/i.test(url);

/** Every phone has an app for these. */
const everywhere = ['http', 'https', 'mailto', 'sms'];
const canOpen = (url: string) => [...everywhere, ...phone.schemes, phone.dialler && 'tel'].includes(schemeOf(url));

export const links: Links = {
  initial: async () => phone.launchLink,
  onLink: signals.link.add,
  canOpen: async (url) => canOpen(url),
  async open(url) {
    if (!canOpen(url)) throw new Error(`No app on this phone opens ${schemeOf(url)} links.`);
    phone.openedLinks.push(url);
    if (isPage(url)) window.open(url, '_blank', 'noopener');
  },
};
