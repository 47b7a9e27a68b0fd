import { allMemberList, shortTimeout } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';

/**
 * Fetches the person's accounts once more where that has failed before: "look again" when there are others now, "unknown"
 * when it failed again.
 */
export async function retryAccounts(root: RootAccess): Promise<'known' | 'look again' | 'unknown'> {
  const { asyncMemberStorage, asyncStorage } = root.state;
  if (asyncMemberStorage.length > 0 || !isSignedIn(asyncStorage)) return 'known';
  const client = clientOf(root);
  const response = await allMemberList(client, shortTimeout);
  if (!client.isCurrent()) return 'look again';
  if (!response.ok || response.data.length === 0) return 'unknown';
  await root.mergeAsync({ asyncMemberStorage: response.data });
  return 'look again';
}
