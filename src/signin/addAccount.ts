import { isLost, isUnanswered, logResponse } from '../api';
import type { LanguageCode } from '../lib/languages';
import { sameId } from '../lib/sameId';
import type { AccountChange, AppHandle, Client, LiveScreens } from '../shell';
import { allMemberList, completeRegistration, logout, noResponseText, refreshSignIn } from '../shell';
import { addMember, type Credentials, login } from './calls';

type Texts = AppHandle['_langPack'][LanguageCode];

/**
 * Adds an account to those of the signed-in person. It must never have been signed in to before: a trial sign-in on a
 * device that doesn't exist shows that, and is signed out again whatever it shows.
 *
 * Resolves with the message that says why the account was not added, or with null when it was.
 */
export async function addAccount(client: Client, credentials: Credentials, texts: Texts): Promise<string | null> {
  const { firstLogin, addMember: adding } = texts.apiResults;
  const trial = await login(client.with({ deviceId: `${client.deviceId}_dummy` }), credentials);
  logResponse('loginResult', trial);
  if (isUnanswered(trial)) return noResponseText(texts.apiException, trial);
  if (trial.result === 106) return firstLogin.code_106;
  if (trial.result === 21) return firstLogin.code_21;
  if (!trial.ok || !trial.data.access_token) return firstLogin.code_x;

  const { id, access_token, is_first_login, userAccEmail } = trial.data;
  await logout(client.with({ token: access_token }));
  if (!is_first_login) return userAccEmail === client.member.userAccEmail ? firstLogin.code_1b : firstLogin.code_1a;

  const added = await addMember(client, credentials);
  logResponse('addMemberResult', added);
  if (added.ok) return null;
  if (isLost(added)) {
    // The person's accounts tell whether it has arrived.
    const members = await allMemberList(client);
    if (!members.ok) return texts.unknownOutcome;
    if (members.data.some((member) => sameId(member.id, id))) return null;
  }
  return added.result === 106 ? adding.code_106 : adding.code_x;
}

/**
 * Reloads the accounts screen and registers the device with the new account. `change` is the sign-in's part of it, which
 * gives way to a switch; the device is registered all the same, until the person signs out and ends `task`.
 */
export function followUpAddition(
  app: AppHandle,
  change: AccountChange,
  task: AccountChange,
  accounts?: LiveScreens['Account'],
): void {
  accounts?._fetchUserGetAllMember(() => {
    void refreshSignIn(change).then(() => {
      if (!task.isStale()) void completeRegistration(app);
      if (!change.isStale() && !change.client.isCurrent()) app._getBadge();
    });
  });
}
