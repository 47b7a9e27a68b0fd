import { links } from '../links';
import type { Mail } from './types';

export type * from './types';

const textOf = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;

/** The email goes to the browser's phone as a "mailto:" link: `window.phone.openedLinks` shows it. */
export const mail: Mail = {
  async compose({ to, subject, body, html }) {
    const query = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(html ? textOf(body) : body)}`;
    await links.open(`mailto:${to.join(',')}?${query}`);
    return 'sent';
  },
};
