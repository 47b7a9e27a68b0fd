import { allMemberList } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';

/** Fetches the person's accounts once more where that has failed before. True when they are known now, and weren't. */
export async function retryAccounts(root: RootAccess): Promise<boolean> {
  const { asyncMemberStorage, asyncStorage } = root.state;
  if (asyncMemberStorage.length > 0 || !isSignedIn(asyncStorage)) return false;
  const client = clientOf(root);
  const response = await allMemberList(client);
  if (!response.ok || response.data.length === 0 || !client.isCurrent()) return false;
  await root.mergeAsync({ asyncMemberStorage: response.data });
  return true;
}
