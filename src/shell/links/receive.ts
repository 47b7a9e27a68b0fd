import { wait } from '../../lib/wait';
import { nativeEvents } from '../../platform/nativeEvents';
import { settings } from '../../platform/settings';
import { showMessage } from '../../ui/alert';
import type { AppHandle } from '../contract';
import { langPack } from '../texts';
import { isTokenRequest, readHandOver, readNoticeLink, readPaymentReturn } from './forms';
import { openNoticeLink } from './notice';
import { askForReply, offerHandOver } from './sibling';
import { whenReady } from './whenReady';

/** The sibling app's reply that nobody is signed in there. */
const noLoginThere = 'zurerazirad://replyfromtamsaplumo?token=none';

/** A link that reaches the running app: perhaps the person comes back from paying. */
export function receiveLink(app: AppHandle, url: string): void {
  const payment = readPaymentReturn(url, settings);
  if (payment === 'reload') app.state.references.NewNoticePaymentWebView?._refreshWebView();
  else if (payment === 'RESULT_OK' || payment === 'RESULT_CANCELED') {
    nativeEvents.emit('onPaymentActivityChanged', payment);
  } else if (url === noLoginThere) {
    const { message, noTamsaPlumoLogin, iGotIt } = langPack[app.state.language];
    showMessage(message, noTamsaPlumoLogin, iGotIt);
  } else if (payment === null) void followLink(app, url);
}

/** Follows a link as soon as the app has come far enough; the link that started the app waits longest. */
export async function followLink(app: AppHandle, url: string): Promise<void> {
  await wait(app.state.canInitNavigator ? 1000 : 2500);
  await whenReady(app);
  app._handleUrlScheme({ url });
}

export function handleLink(app: AppHandle, link: { url?: string } | null): void {
  const url = link?.url ?? '';
  const handOver = readHandOver(url);
  if (handOver) offerHandOver(app, handOver);
  else if (isTokenRequest(url)) void askForReply(app);
  else openNoticeLink(app, readNoticeLink(url));
}
