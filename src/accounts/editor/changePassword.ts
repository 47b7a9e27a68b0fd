import { sameId } from '../../lib/sameId';
import { type UnconfirmedChanges, type PlatformUser, timedOut } from '../../shell';
import { genAccessToken, type Passwords, platformUser, updateAtSchool, updateOnPlatform } from './calls';
import { type Attempt, logResult, withRetry } from './requests';

interface ChangeAttempt extends Attempt {
  unconfirmed: UnconfirmedChanges;
}

/** "stopped": the person gave up after a time-out, or the attempt went stale before the password was sent. */
export type ChangeOutcome = 'changed' | 'failed' | 'stopped';

/**
 * Changes the password on the kindergarten platform, which takes a token and the family's id first. Whatever goes wrong
 * there, except a time-out of the platform, the family interface is asked instead and decides alone.
 */
export async function _translateToken(attempt: ChangeAttempt, passwords: Passwords): Promise<ChangeOutcome> {
  const response = await attempt.whileBusy(() => logResult('translateTokenResult', genAccessToken(attempt.client)));
  if (attempt.isStale()) return 'stopped';
  if (!response.ok) return _changePasswordOld(attempt, passwords);
  return _simulateGetUser({ ...attempt, client: attempt.client.with({ platformToken: response.data }) }, passwords);
}

async function _simulateGetUser(attempt: ChangeAttempt, passwords: Passwords): Promise<ChangeOutcome> {
  const response = await withRetry(attempt, 'simulateGetUserResult', () => platformUser(attempt.client));
  if (attempt.isStale() || response.result === timedOut) return 'stopped';
  return response.ok ? _changePasswordNew(attempt, response.data, passwords) : _changePasswordOld(attempt, passwords);
}

async function _changePasswordNew(
  attempt: ChangeAttempt,
  user: PlatformUser,
  passwords: Passwords,
): Promise<ChangeOutcome> {
  const familyId = user.family.find(({ permit_user }) => sameId(permit_user, user.id))?.family_id ?? '';
  const { client, unconfirmed } = attempt;
  const update = () => unconfirmed.watch(passwords.oldPassword, updateOnPlatform(client, familyId, passwords));
  const response = await withRetry(attempt, 'changePasswordNewResult', update);
  if (response.ok) return 'changed';
  if (attempt.isStale()) return 'failed';
  return response.result === timedOut ? 'stopped' : _changePasswordOld(attempt, passwords);
}

async function _changePasswordOld(attempt: ChangeAttempt, passwords: Passwords): Promise<ChangeOutcome> {
  const { client, unconfirmed } = attempt;
  const update = () => unconfirmed.watch(passwords.oldPassword, updateAtSchool(client, passwords));
  const { ok } = await attempt.whileBusy(() => logResult('changePasswordOldResult', update()));
  return ok ? 'changed' : 'failed';
}
