import { logResponse, type ApiResponse } from '../../api';
import { keyValueStore } from '../../platform/keyValueStore';
import { showAlert } from '../../ui';
import { accountFields, familyHost } from '../backEnds';
import { changeUser } from '../calls';
import type { RootAccess } from '../contract';
import type { FamilySession } from '../records';
import { storedKeys } from '../storedKeys';
import { langPack } from '../texts';
import { convertToPlatform, platformSession } from './platformToken';
import { shareLogin } from './sharedLogin';

/** Signs in to another member account of the person. So far only the back end knows of it. */
export async function askForMember(root: RootAccess, displayId: string): Promise<ApiResponse<FamilySession>> {
  await root.mergeAsync({ isLoading: true });
  const { state } = root;
  const token = state.asyncStorage.access_token;
  const answer = await changeUser(familyHost(state), token, displayId, accountFields(state), state.language);
  logResponse('changeUserResult', answer);
  await root.mergeAsync({ isLoading: false });
  return answer.ok && !answer.data?.access_token ? { ok: false, reason: 'unreadable' } : answer;
}

/** Makes this member the signed-in one, on the device and for the sibling apps too. */
export async function takeInMember(root: RootAccess, session: FamilySession, countBadges: () => void): Promise<void> {
  const platform = await convertToPlatform(root, session.access_token);
  await root.mergeAsync({ asyncStorage: session, tamsaplumoAsyncStorage: platformSession(platform) });
  try {
    await keyValueStore.setItem(storedKeys.token, session.access_token);
    if (platform) await keyValueStore.setItem(storedKeys.platformToken, platform.token);
  } catch {
    // The device keeps the old login for its next start. Until then all screens must follow the new member.
  }
  countBadges();
  await shareLogin(root.state, session.access_token);
}

/**
 * Switches the signed-in member to another member account of the person. True once the new member is signed in; a
 * refused switch says so, and a failed one leaves everything as it was.
 */
export async function swapAccount(root: RootAccess, displayId: string, countBadges: () => void): Promise<boolean> {
  const answer = await askForMember(root, displayId);
  if (answer.ok) {
    await takeInMember(root, answer.data, countBadges);
    return true;
  }
  const { message, switchFailed, iGotIt } = langPack[root.state.language];
  if (answer.reason === 'refused') showAlert({ title: message, message: switchFailed, buttons: [{ text: iGotIt }] });
  return false;
}
