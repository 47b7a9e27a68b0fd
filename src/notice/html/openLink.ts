import { browserTab } from '../../platform/browserTab';
import { links } from '../../platform/links';
import { system } from '../../platform/system';
import type { RootAccess } from '../../shell';
import { showQuestion } from '../../ui';
import { linkPack } from './texts';

/** Opens a url outside the app. */
export const openOutside = (url: string): void => void links.open(url).catch(() => undefined);

function openInside(app: RootAccess, url: string): void {
  if (system.os === 'ios') void browserTab.open(url).catch(() => openOutside(url));
  else app.state.navigator?.push('InAppBrowser', { url: url, title: '' });
}

/** Follows a url that a notice asks for. Where the app has a browser of its own, the member chooses. */
export async function openLink(app: RootAccess, text: string): Promise<void> {
  const url = /https?:\/\/.*/s.exec(text)?.[0];
  if (!url) return;
  const choice = url.includes('https://') && (await browserTab.isAvailable().catch(() => false));
  if (!choice) return openOutside(url);

  const { confirm, pleaseSelectLinkOption, internalBrowser, externalBrowser, cancel } = linkPack[app.state.language];
  showQuestion({
    title: confirm,
    message: pleaseSelectLinkOption,
    buttons: [
      { text: internalBrowser, onPress: () => openInside(app, url) },
      { text: externalBrowser, onPress: () => openOutside(url) },
      { text: cancel },
    ],
  });
}
