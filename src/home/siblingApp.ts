import { links } from '../platform/links';
import { settings } from '../platform/settings';
import { system } from '../platform/system';
import { loginLink, type RootState } from '../shell';

type Login = Pick<RootState, 'asyncStorage' | 'uniqueId' | 'region' | 'language'>;

/** The kids app, and for those who don't have it the kindergarten app. */
const schemes = ['ririravad', 'tamsaplumo'];

/** Where one of the two is to be had. */
function pageOf({ region, language }: Login): string {
  if (system.os === 'ios') return settings.siblingAppPage.ios;
  if (region === 'cn') return `${settings.releaseHost}/release/tamsaplumoapk/${language}/index.html`;
  return settings.siblingAppPage.android;
}

/** Goes on in a sibling app with this app's sign-in, or to the page where such an app is to be had. */
export async function openSiblingApp(login: Login): Promise<void> {
  const { asyncStorage: member, uniqueId, region, language } = login;
  const link = loginLink({ token: member.access_token, region, language }, member, uniqueId);
  for (const scheme of schemes) {
    const installed = await links.canOpen(`${scheme}://callfromtamsafamily`).catch(() => false);
    if (installed) return links.open(`${scheme}://${link}`).catch(() => undefined);
  }
  await links.open(pageOf(login)).catch(() => undefined);
}
