import { push } from '../../platform/push';
import { system } from '../../platform/system';
import type { AlertButton } from '../../ui';
import { clientOf } from '../client';
import type { AppHandle, RootAccess } from '../contract';

/**
 * On iOS one notification asks at a time: whoever gets true may go on to `prompt`, the others are dropped. Android lets
 * them lie above each other.
 */
export function mayPrompt(root: RootAccess): boolean {
  if (system.os !== 'ios') return true;
  if (root.state.apnAlertIsShown) return false;
  root.write({ apnAlertIsShown: true });
  return true;
}

/** The next notification may ask. */
export const promptGone = (root: RootAccess): void => root.write({ apnAlertIsShown: false });

/** An alert about something that came from outside. Any of its buttons lets the next notification prompt. */
export function prompt(app: AppHandle, title: string, message: string, buttons: AlertButton[]): void {
  const freeing = buttons.map(({ text, onPress }) => ({
    text,
    onPress() {
      promptGone(app);
      onPress?.();
    },
  }));
  app._alert(title, message, freeing);
}

/**
 * A prompt can stay open across a switch or a sign-out. The returned function wraps a button's action: it runs for the
 * member who is signed in now, and for anyone else `reconsider` runs in its place.
 */
export function forThisMember(root: RootAccess, reconsider: () => void): (action: () => void) => () => void {
  const client = clientOf(root);
  return (action) => () => (client.isCurrent() ? action() : reconsider());
}

/** Takes away every notification that still waits on the phone. */
export function clearDelivered(app: Pick<AppHandle, '_emptyNotifsStorage'>): void {
  if (system.os !== 'ios') return void app._emptyNotifsStorage();
  push.apple.removeAllDelivered();
  push.apple.setBadge(0);
}
