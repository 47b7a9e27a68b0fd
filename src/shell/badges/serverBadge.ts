import { familyHost } from '../backEnds';
import type { RootAccess } from '../contract';
import { resetBadge } from './calls';
import { pauseUpTo } from './pause';

/** Asks the back end to count this device's badge from zero again; whether it does is nobody's business here. */
export async function resetServerBadge(root: RootAccess): Promise<void> {
  await pauseUpTo(8);
  await resetBadge(familyHost(root.state), root.state);
}
