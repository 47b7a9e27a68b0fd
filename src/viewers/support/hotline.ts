import { fetchText, read } from '../../api';
import { links } from '../../platform/links';
import { rnLog } from '../../platform/log';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';

const contacts = read.dictionary(read.record({ hotline: read.text }));

/** By region. */
export type Contacts = read.Read<typeof contacts>;

/** The contact file is JSON inside a JSON string. Empty when it can't be had or read. */
export async function fetchContacts(): Promise<Contacts> {
  try {
    const { body } = await fetchText(`${settings.infoHost}/json/contactUs.json`);
    const text: unknown = JSON.parse(body);
    rnLog('contactUsJson', text);
    const found = contacts(JSON.parse(read.text(text)));
    rnLog('contactUs', found);
    return found;
  } catch {
    return {};
  }
}

/** Resolves with false where the person should be told that there is no dialler, which only iOS says. */
export async function dial(number: string): Promise<boolean> {
  const link = `tel:${number}`;
  rnLog(`hotline:${link}`);
  if (system.os === 'ios' && !(await links.canOpen(link).catch(() => false))) return false;
  // iOS also rejects when the person declines its own question.
  await links.open(link).catch(() => undefined);
  return true;
}
