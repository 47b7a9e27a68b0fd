import { browserTab } from '../../platform/browserTab';
import { links } from '../../platform/links';
import { system } from '../../platform/system';
import type { Contact } from './profile';

/** On iOS a web site opens in a tab over the app, if it can. A link that no app takes is not reported. */
export async function openContact(contact: Contact, url: string): Promise<void> {
  try {
    if (contact === 'website' && system.os === 'ios' && (await browserTab.isAvailable())) {
      return await browserTab.open(url);
    }
  } catch {
    // The system's browser may still take it.
  }
  await links.open(url).catch(() => undefined);
}
