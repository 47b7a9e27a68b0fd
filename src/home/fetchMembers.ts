import { isUnanswered, logResponse } from '../api';
import { sameId } from '../lib/sameId';
import { allMemberList, shortTimeout, type Operation, type RootAccess } from '../shell';

/**
 * Fetches the person's member accounts for the whole app. A refusal gives an empty list; so does a lost response, unless
 * the accounts of the same person are known already.
 */
export async function fetchMembers(root: RootAccess, { client, isStale }: Operation): Promise<void> {
  if (isStale()) return;
  const response = await allMemberList(client, shortTimeout);
  logResponse('_fetchMemberList', response);
  if (isStale()) return;
  const { asyncMemberStorage, asyncStorage } = root.state;
  const isKnown = asyncMemberStorage.some(({ id }) => sameId(id, asyncStorage.id));
  if (isUnanswered(response) && isKnown) return;
  await root.mergeAsync({ asyncMemberStorage: response.ok ? response.data : [] });
}
