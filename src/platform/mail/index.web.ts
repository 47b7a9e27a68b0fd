import { phone } from '../browserPhone';
import { links } from '../links';
import type { Mail } from './types';

export type * from './types';

const textOf = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;

/** The email goes to the browser's phone as a "mailto:" link: `window.phone.openedLinks` shows it. */
export const mail: Mail = {
  async compose({ to, subject, body, html }) {
    const outcome = phone.mailOutcome;
    if (outcome === null) throw new Error('No mail account is set up on this phone.');
    const query = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(html ? textOf(body) : body)}`;
    await links.open(`mailto:${to.join(',')}?${query}`);
    return outcome;
  },
};
