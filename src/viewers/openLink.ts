import type { LanguageCode } from '../lib/languages';
import { browserTab } from '../platform/browserTab';
import { links } from '../platform/links';
import { system } from '../platform/system';
import { showQuestion } from '../ui';
import { langPack } from './texts';

const isWebLink = (url: string) => /^https?:\/\//.test(url);

/** Asks before a web link of a document is followed; any other link leads nowhere. */
export function askToOpenLink(url: string, language: LanguageCode): void {
  if (isWebLink(url)) ask(url, language);
}

/** Asks before a telephone number is called or a mail written; any other link leads nowhere. */
export function askToContact(url: string, language: LanguageCode): void {
  if (/^(tel|mailto):/i.test(url)) ask(url, language);
}

function ask(url: string, language: LanguageCode): void {
  const { message, doYouOpenLink, yes, no } = langPack[language];
  showQuestion({
    title: message,
    message: `${doYouOpenLink}\n${url}`,
    buttons: [{ text: yes, onPress: () => void openLink(url).catch(() => undefined) }, { text: no }],
  });
}

async function openLink(url: string): Promise<void> {
  const inTab = system.os === 'ios' && isWebLink(url) && (await browserTab.isAvailable());
  await (inTab ? browserTab : links).open(url);
}
