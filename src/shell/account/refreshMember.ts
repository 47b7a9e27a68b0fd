import { dateText } from '../../lib/dates';
import { getUser } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { refreshScreens } from '../refresh';
import { keepSession } from './storeLogin';

/**
 * Reads the signed-in member's record anew on another day, behind the screen: a school year may have begun. What got no
 * response is asked for again on the next return.
 */
export async function refreshMember(root: RootAccess): Promise<void> {
  const client = clientOf(root);
  const appStartUpDate = dateText(new Date());
  if (!isSignedIn(client.member) || root.state.appStartUpDate === appStartUpDate) return;
  const response = await getUser(client);
  // Another sign-in of the same member has brought a newer token.
  const isCurrent = client.isCurrent() && root.state.asyncStorage.access_token === client.token;
  if (!response.ok || !isCurrent) return;
  await keepSession(root, response.data, { appStartUpDate });
  if (response.data.year_id !== client.member.year_id) refreshScreens();
}
