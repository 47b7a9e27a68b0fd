import { browserTab } from '../../platform/browserTab';
import { links } from '../../platform/links';
import { system } from '../../platform/system';
import type { RootAccess } from '../../shell';
import { showAlert } from '../../ui';
import { linkPack } from './texts';

/** Opens an address outside the app. */
export const openOutside = (address: string): void => void links.open(address).catch(() => undefined);

function openInside(app: RootAccess, address: string): void {
  if (system.os === 'ios') void browserTab.open(address).catch(() => openOutside(address));
  else app.state.navigator?.push('InAppBrowser', { url: address, title: '' });
}

/** Follows an address that a notice asks for. Where the app has a browser of its own, the member chooses. */
export async function openLink(app: RootAccess, text: string): Promise<void> {
  const address = /https?:\/\/.*/s.exec(text)?.[0];
  if (!address) return;
  const choice = address.includes('https://') && (await browserTab.isAvailable().catch(() => false));
  if (!choice) return openOutside(address);

  const { confirm, pleaseSelectLinkOption, internalBrowser, externalBrowser, cancel } = linkPack[app.state.language];
  showAlert({
    title: confirm,
    message: pleaseSelectLinkOption,
    buttons: [
      { text: internalBrowser, onPress: () => openInside(app, address) },
      { text: externalBrowser, onPress: () => openOutside(address) },
      { text: cancel },
    ],
  });
}
