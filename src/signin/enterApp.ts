import { rnLog } from '../platform/log';
import { system } from '../platform/system';
import type { AccountChange, FamilySession, RootState, ScreenNavigation } from '../shell';
import { loopMemberList, returnToSignIn, showHome, storeLogin } from '../shell';

/** The diagnostic line that says how the sharing went. */
const logTags = {
  ios: { shared: 'login_setAsyncStorage1', notShared: 'login_setAsyncStorage2' },
  android: { shared: 'login_setAsyncStorage3', notShared: 'login_setAsyncStorage4' },
}[system.os];

/** Stores language, region and token on the device and for the sibling apps. */
export async function saveLogin(state: Readonly<RootState>, token: string): Promise<void> {
  const outcome = await storeLogin(state, token);
  if (outcome !== 'notStored') rnLog(logTags[outcome]);
}

/**
 * Registers the device with all of the person's accounts, stores the sign-in and puts the home screen in the place of
 * the sign-in screen. A device that can't store the sign-in asks for it again at the next start.
 */
export async function enterApp(
  change: AccountChange,
  navigation: ScreenNavigation,
  record: FamilySession,
): Promise<void> {
  const { root, client } = change;
  const session = await loopMemberList(change, record);
  if (change.isStale()) return;
  // The token is only good in the region that gave it, whatever was chosen during the requests.
  await root.mergeAsync({ asyncStorage: session, region: client.region });
  await saveLogin(root.state, record.access_token);
  await showHome(change, [750, 750], () => {
    if (!navigation.isOpen) return navigation.navigate('MainScreen');
    returnToSignIn();
    navigation.replace('MainScreen');
  });
}
