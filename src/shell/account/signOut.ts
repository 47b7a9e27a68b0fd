import { keyValueStore } from '../../platform/keyValueStore';
import { familyHost, gatewayOf } from '../backEnds';
import { logout, platformLogout } from '../calls';
import type { RootAccess } from '../contract';
import { returnToSignIn } from '../navigation';
import { emptyNotifications } from '../notifications/queue';
import { emptyFamilySession } from '../records';
import { storedKeys } from '../storedKeys';
import { keepLogin, shareLogin } from './sharedLogin';

/** Ends a family token and the platform token on their back ends; whatever they answer, the sign-out goes on. */
export async function endTokens({ state }: RootAccess, familyToken: string): Promise<void> {
  await logout(familyHost(state), familyToken, state.language);
  await platformLogout(gatewayOf(state), state.tamsaplumoAsyncStorage.familyToken ?? '', state.deviceId);
}

/**
 * Empties the sign-in in memory, on the device and towards the sibling apps. Nothing else of the member is lost. The
 * signature safeguard goes off when the person signs out, and stays as it is when a back end ended the sign-in.
 */
export async function emptySignIn(root: RootAccess, safeguard: 'goes off' | 'stays' = 'goes off'): Promise<void> {
  const off = safeguard === 'goes off';
  await root.mergeAsync({
    ...(off && { laEnabled: false }),
    asyncStorage: emptyFamilySession,
    tamsaplumoAsyncStorage: {},
  });
  const { language, region, uniqueId } = root.state;
  try {
    await keyValueStore.setItem(storedKeys.token, '');
    await keyValueStore.setItem(storedKeys.platformToken, '');
    await keyValueStore.setItem(storedKeys.language, language);
    await keyValueStore.setItem(storedKeys.region, region);
    await keyValueStore.setItem(storedKeys.uuid, uniqueId);
    if (off) await keyValueStore.setItem(storedKeys.laEnabled, 'false');
    await shareLogin(root.state, '');
  } catch {
    // The device's store refuses: the person is signed out in memory all the same.
  }
}

/** Signs out everywhere, then opens the sign-in screen or does what the caller wants next. */
export async function signOut(root: RootAccess, next: () => void = returnToSignIn): Promise<void> {
  await root.mergeAsync({ isLoading: true });
  await endTokens(root, root.state.asyncStorage.access_token);
  await root.mergeAsync({ isLoading: false });
  await emptySignIn(root);
  await emptyNotifications();
  next();
}

/** Writes the current member's sign-in to the device and for the sibling apps. */
export async function storeSignIn({ state }: RootAccess): Promise<void> {
  const { language, region, uniqueId: uuid } = state;
  const token = state.asyncStorage.access_token;
  try {
    await keepLogin({ token, language, region, uuid });
  } catch {
    return;
  }
  await shareLogin(state, token);
}
