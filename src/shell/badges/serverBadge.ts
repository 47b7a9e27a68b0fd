import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { resetBadge } from '../listCalls';
import { pauseUpTo } from './pause';

/** Asks the back end to count this device's badge from zero again. The response is ignored. */
export async function resetServerBadge(root: RootAccess): Promise<void> {
  const client = clientOf(root);
  await pauseUpTo(8);
  await resetBadge(client);
}
