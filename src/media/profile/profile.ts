import type { LanguageCode } from '../../lib/languages';
import type { NameRecord } from '../../shell';
import type { SchoolProfile } from './calls';

export type Contact = 'website' | 'email' | 'tel' | 'fax';

export const bannersOf = ({ banner, school_photo }: SchoolProfile): string[] => [
  ...(banner ? [banner] : []),
  ...school_photo.map(({ photo }) => photo),
];

/** The English name above the Chinese one, in every language. */
export function namesOf({ name_zh, name_cn, name_english }: NameRecord, language: LanguageCode): string[] {
  const chosen = language === 'cn' ? name_cn : name_zh;
  return [...new Set([name_english, chosen])].filter((name) => name !== '');
}

/** Schools also write "www.school.example", which no browser is found for as it stands. */
const webUrl = (site: string) => (/^https?:\/\//i.test(site) ? site : `http://${site}`);

/** The entries of a row as they are shown, each with where a tap leads. */
export function entriesOf(contact: Contact, field: string): { text: string; url: string | null }[] {
  return field.split(';').map((entry) => {
    const text = entry.replace(/\s/g, '');
    const tel = `tel:${entry.replace(/[\r\n]/g, '')}`;
    const urls = { website: webUrl(text), email: `mailto:${text}`, tel, fax: null };
    return { text, url: text === '' ? null : urls[contact] };
  });
}
