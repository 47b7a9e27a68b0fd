import { logResponse } from '../api';
import { keyValueStore } from '../platform/keyValueStore';
import type { AppHandle } from '../shell';
import { accountFields, familyHost, storedKeys } from '../shell';
import { shareLogin } from '../shell/account/sharedLogin';
import { logout } from '../shell/calls';
import type { Credentials } from './calls';
import { addMember, isFirstLogin, login } from './calls';
import { registerDevice } from './enterApp';

/**
 * Adds an account to those of the signed-in person. It must never have been signed in to before: a sign-in on a device
 * that doesn't exist shows that, and is signed out again whatever it shows.
 *
 * Gives the message that says why the account was not added; nothing when it was.
 */
export async function addAccount(app: AppHandle, credentials: Credentials): Promise<string | null> {
  const { deviceId, appType, asyncStorage, language } = app.state;
  const { firstLogin, addMember: adding } = app._langPack[language].apiResults;
  const host = familyHost(app.state);
  await app.mergeAsync({ isLoading: true });
  const trial = await login(host, credentials, accountFields({ appType, deviceId: `${deviceId}_dummy` }));
  logResponse('loginResult', trial);

  const found = trial.ok ? trial.data : undefined;
  if (!found?.access_token) {
    await app.mergeAsync({ isLoading: false });
    if (trial.result === 106) return firstLogin.code_106;
    return trial.result === 21 ? firstLogin.code_21 : firstLogin.code_x;
  }
  if (!isFirstLogin(found)) {
    await app.mergeAsync({ isLoading: false });
    await logout(host, found.access_token, language);
    const isOurs = (found.userAccEmail ?? '') === (asyncStorage.userAccEmail ?? '');
    return isOurs ? firstLogin.code_1b : firstLogin.code_1a;
  }

  await logout(host, found.access_token, language);
  const added = await addMember(host, asyncStorage.access_token, credentials, language);
  logResponse('addMemberResult', added);
  await app.mergeAsync({ isLoading: false });
  if (added.ok) return null;
  return added.result === 106 ? adding.code_106 : adding.code_x;
}

/** Registers this device with the accounts as they are now, and keeps the sign-in with which that ends. */
export async function refreshSignIn(app: AppHandle): Promise<void> {
  const session = await registerDevice(app, app.state.asyncStorage);
  await app.mergeAsync({ asyncStorage: session });
  try {
    await keyValueStore.setItem(storedKeys.token, session.access_token);
  } catch {
    return;
  }
  await shareLogin(app.state, session.access_token);
}
