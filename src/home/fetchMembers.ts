import { logResponse } from '../api';
import { allMemberList, type Operation, type RootAccess } from '../shell';

/** Fetches the person's member accounts for the whole app. Any failure gives an empty list. */
export async function fetchMembers(root: RootAccess, { client, isStale }: Operation): Promise<void> {
  if (isStale()) return;
  const response = await allMemberList(client);
  logResponse('_fetchMemberList', response);
  if (!isStale()) await root.mergeAsync({ asyncMemberStorage: response.ok ? response.data : [] });
}
