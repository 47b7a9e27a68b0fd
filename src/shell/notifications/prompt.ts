import { wait } from '../../lib/wait';
import { system } from '../../platform/system';
import type { AlertButton } from '../../ui';
import { clientOf } from '../client';
import type { AppHandle, RootAccess } from '../contract';
import { refreshScreens } from '../refresh';
import { doubleTapTime } from '../Screen';
import { langPack } from '../texts';
import { clearDelivered } from './handled';
import type { ReceivedPush } from './readPush';

/** What came on iOS while another notification asked. */
const waiting: (() => void)[] = [];

/** On iOS one notification asks at a time. Android lets them lie above each other. */
export const isAsking = ({ state }: RootAccess): boolean => system.os === 'ios' && state.apnAlertIsShown;

/** Runs `ask`, which ends with `prompt` or `promptGone`, as soon as no other notification asks. */
export function inTurn(root: RootAccess, ask: () => void): void {
  if (isAsking(root)) return void waiting.push(ask);
  root.write({ apnAlertIsShown: true });
  ask();
}

/** The next notification may ask, once the second half of a double tap has gone by. */
export function promptGone(root: RootAccess): void {
  const next = waiting.shift();
  root.write({ apnAlertIsShown: next !== undefined });
  if (next) void wait(doubleTapTime).then(next);
}

/** An alert about something that came from outside. Any of its buttons lets the next notification prompt. */
export function prompt(
  app: AppHandle,
  title: string,
  message: string,
  buttons: AlertButton[],
  onAnswer?: () => void,
): void {
  app.write({ apnAlertIsShown: true });
  const freeing = buttons.map(({ text, onPress }) => ({
    text,
    onPress() {
      app.write({ apnAlertIsShown: false });
      onAnswer?.();
      onPress?.();
      // The answer may have led to another question.
      if (!app.state.apnAlertIsShown) promptGone(app);
    },
  }));
  app._alert(title, message, freeing);
}

/** Shows a notification's own words: there is nothing to decide. */
export function tell(app: AppHandle, { title, body }: Pick<ReceivedPush, 'title' | 'body'>): void {
  const seen = () => {
    clearDelivered(app);
    refreshScreens();
  };
  prompt(app, title, body, [{ text: langPack[app.state.language].iGotIt, onPress: seen }]);
}

/**
 * A prompt can stay open across a switch or a sign-out. The returned function wraps a button's action: it runs for the
 * member who is signed in now, and for anyone else `reconsider` runs in its place.
 */
export function forThisMember(root: RootAccess, reconsider: () => void): (action: () => void) => () => void {
  const client = clientOf(root);
  return (action) => () => (client.isCurrent() ? action() : reconsider());
}
