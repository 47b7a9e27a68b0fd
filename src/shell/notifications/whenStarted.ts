import { wait } from '../../lib/wait';
import type { RootAccess } from '../contract';
import { whenReady } from '../links/whenReady';
import type { RootState } from '../rootState';

/** How long the start-up stages that still lie ahead are given before a notification is handled, in milliseconds. */
export function notificationDelay({
  startupTotal,
  startupCount,
  canInitNavigator,
}: Pick<RootState, 'startupTotal' | 'startupCount' | 'canInitNavigator'>): number {
  const stages = startupTotal - startupCount - (canInitNavigator ? 1 : 0);
  return Math.max(0, stages * 1500);
}

/** Holds a notification back while the app starts; afterwards it is handled on the next turn. */
export async function whenStarted(root: RootAccess): Promise<void> {
  await wait(notificationDelay(root.state));
  await whenReady(root);
}
