import type { LanguageCode } from '../lib/languages';
import { browserTab } from '../platform/browserTab';
import { links } from '../platform/links';
import { system } from '../platform/system';
import { showAlert } from '../ui';
import { langPack } from './texts';

/** Asks before a web link of a document is followed; any other link leads nowhere. */
export function askToOpenLink(address: string, language: LanguageCode): void {
  if (!/^https?:\/\//.test(address)) return;
  const { message, doYouOpenLink, yes, no } = langPack[language];
  showAlert({
    title: message,
    message: `${doYouOpenLink}\n${address}`,
    buttons: [{ text: yes, onPress: () => void openLink(address).catch(() => undefined) }, { text: no }],
  });
}

async function openLink(address: string): Promise<void> {
  const inTab = system.os === 'ios' && (await browserTab.isAvailable());
  await (inTab ? browserTab : links).open(address);
}
