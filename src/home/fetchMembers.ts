import { logResponse } from '../api';
import type { RootAccess } from '../shell';
import { familyHost } from '../shell';
import { allMemberList } from '../shell/calls';

/** Fetches the person's member accounts for the whole app. Whatever goes wrong leaves an empty list. */
export async function fetchMembers(root: RootAccess): Promise<void> {
  const { state } = root;
  const answer = await allMemberList(familyHost(state), state.asyncStorage.access_token, state.language);
  logResponse('_fetchMemberList', answer);
  const members = answer.ok && Array.isArray(answer.data) ? answer.data : [];
  await root.mergeAsync({ asyncMemberStorage: members, isRefreshing: false });
}
