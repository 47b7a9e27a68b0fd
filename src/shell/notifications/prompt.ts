import { push } from '../../platform/push';
import { system } from '../../platform/system';
import type { AlertButton } from '../../ui';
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

/** An alert about something that came from outside. Its place is free as soon as it is answered, whatever follows. */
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

/** Takes away every notification that still waits on the phone. */
export function clearDelivered(app: Pick<AppHandle, '_emptyNotifsStorage'>): void {
  if (system.os !== 'ios') return void app._emptyNotifsStorage();
  push.apple.removeAllDelivered();
  push.apple.setBadge(0);
}
