import { getUser } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { refreshScreens } from '../refresh';
import { keepSession } from './sharedLogin';

/** Reads the signed-in member's record anew, behind the screen: a school year may have begun since the app was started. */
export async function refreshMember(root: RootAccess): Promise<void> {
  const client = clientOf(root);
  if (!isSignedIn(client.member)) return;
  const response = await getUser(client);
  // Another sign-in of the same member has brought a newer token.
  const isCurrent = client.isCurrent() && root.state.asyncStorage.access_token === client.token;
  if (!response.ok || !isCurrent) return;
  await keepSession(root, response.data);
  if (response.data.year_id !== client.member.year_id) refreshScreens();
}
