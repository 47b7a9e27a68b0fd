import { isLost, isUnanswered, logResponse } from '../api';
import type { LanguageCode } from '../lib/languages';
import { sameId } from '../lib/sameId';
import type { AccountChange, AppHandle, Client, LiveScreens, MemberEntry } from '../shell';
import { allMemberList, completeRegistration, logout, noResponseText, refreshSignIn } from '../shell';
import { addMember, type Credentials, login } from './calls';

type Texts = AppHandle['_langPack'][LanguageCode];

/**
 * Adds an account to those of the signed-in person. It must never have been signed in to before: a trial sign-in on a
 * device that doesn't exist shows that, and is signed out again whatever it shows.
 *
 * Resolves with the message that says why the account was not added, or with null when it was. `known` are the person's
 * accounts as the app has read them last.
 */
export async function addAccount(
  client: Client,
  credentials: Credentials,
  known: MemberEntry[],
  texts: Texts,
): Promise<string | null> {
  const { firstLogin, addMember: adding } = texts.apiResults;
  const trial = await login(client.with({ deviceId: `${client.deviceId}_dummy` }), credentials);
  logResponse('loginResult', trial);
  if (isUnanswered(trial)) return noResponseText(texts.apiException, trial);
  if (trial.result === 106) return firstLogin.code_106;
  if (trial.result === 21) return firstLogin.code_21;
  if (!trial.ok || !trial.data.access_token) return firstLogin.code_x;

  const { id, access_token, is_first_login, userAccEmail } = trial.data;
  await logout(client.with({ token: access_token }));
  const isAmong = (members: MemberEntry[]) => members.some((member) => sameId(member.id, id));
  // An addition that got no response may have arrived, and is then the cause of each later refusal.
  const wasAdded = async () => {
    if (isAmong(known)) return false;
    const members = await allMemberList(client);
    return members.ok ? isAmong(members.data) : undefined;
  };
  if (!is_first_login) {
    if (await wasAdded()) return null;
    return userAccEmail === client.member.userAccEmail ? firstLogin.code_1b : firstLogin.code_1a;
  }

  const added = await addMember(client, credentials);
  logResponse('addMemberResult', added);
  if (added.ok) return null;
  const hasArrived = await wasAdded();
  if (hasArrived) return null;
  if (isLost(added) && hasArrived === undefined) return texts.unknownOutcome;
  if (isUnanswered(added)) return noResponseText(texts.apiException, added);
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
  accounts?._fetchUserGetAllMember();
  void refreshSignIn(change).then(() => {
    if (!task.isStale()) void completeRegistration(app);
    if (!change.isStale() && !change.client.isCurrent()) app._getBadge();
  });
}
