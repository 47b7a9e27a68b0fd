import type { LanguageCode } from '../lib/languages';
import { browserTab } from '../platform/browserTab';
import { links } from '../platform/links';
import { system } from '../platform/system';
import { showQuestion } from '../ui';
import { langPack } from './texts';

/** Asks before a web link of a document is followed; any other link leads nowhere. */
export function askToOpenLink(url: string, language: LanguageCode): void {
  if (!/^https?:\/\//.test(url)) return;
  const { message, doYouOpenLink, yes, no } = langPack[language];
  showQuestion({
    title: message,
    message: `${doYouOpenLink}\n${url}`,
    buttons: [{ text: yes, onPress: () => void openLink(url).catch(() => undefined) }, { text: no }],
  });
}

async function openLink(url: string): Promise<void> {
  const inTab = system.os === 'ios' && (await browserTab.isAvailable());
  await (inTab ? browserTab : links).open(url);
}
