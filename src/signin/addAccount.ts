import { logResponse } from '../api';
import type { LanguageCode } from '../lib/languages';
import type { AccountChange, AppHandle, Client, LiveScreens } from '../shell';
import { logout, refreshSignIn } from '../shell';
import { addMember, type Credentials, login } from './calls';

type Messages = AppHandle['_langPack'][LanguageCode]['apiResults'];

/**
 * Adds an account to those of the signed-in person. It must never have been signed in to before: a trial sign-in on a
 * device that doesn't exist shows that, and is signed out again whatever it shows.
 *
 * Resolves with the message that says why the account was not added, or with null when it was.
 */
export async function addAccount(client: Client, credentials: Credentials, messages: Messages): Promise<string | null> {
  const { firstLogin, addMember: adding } = messages;
  const trial = await login(client.with({ deviceId: `${client.deviceId}_dummy` }), credentials);
  logResponse('loginResult', trial);
  if (trial.result === 106) return firstLogin.code_106;
  if (trial.result === 21) return firstLogin.code_21;
  if (!trial.ok || !trial.data.access_token) return firstLogin.code_x;

  const { access_token, is_first_login, userAccEmail } = trial.data;
  await logout(client.with({ token: access_token }));
  if (!is_first_login) return userAccEmail === client.member.userAccEmail ? firstLogin.code_1b : firstLogin.code_1a;

  const added = await addMember(client, credentials);
  logResponse('addMemberResult', added);
  if (added.ok) return null;
  return added.result === 106 ? adding.code_106 : adding.code_x;
}

/** Reloads the accounts screen and registers the device with the new account, unless a switch or sign-out has begun. */
export function followUpAddition(app: AppHandle, change: AccountChange, accounts?: LiveScreens['Account']): void {
  accounts?._fetchUserGetAllMember(() => {
    void refreshSignIn(change).then(() => {
      const endedOnAnotherMember = !change.isStale() && !change.client.isCurrent();
      if (endedOnAnotherMember) app._getBadge();
    });
  });
}
