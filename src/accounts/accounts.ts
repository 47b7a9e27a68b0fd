import { logResponse } from '../api';
import { type AppHandle, familyHost, type MemberEntry } from '../shell';
import { askForMember, takeInMember } from '../shell/account/swapAccount';
import { allMemberList } from '../shell/calls';
import { langPack } from './texts';

export const isSignedInMember = ({ current }: MemberEntry): boolean => current === 'Y';

/** Fetches the person's member accounts anew, for the drawer too; nothing when that fails, and all stays as it was. */
export async function reloadAccounts(app: AppHandle): Promise<MemberEntry[] | null> {
  await app.mergeAsync({ isLoading: true });
  const { asyncStorage, language } = app.state;
  const answer = await allMemberList(familyHost(app.state), asyncStorage.access_token, language);
  logResponse('getAllMemberResult', answer);
  await app.mergeAsync({ isLoading: false });
  if (!answer.ok || !Array.isArray(answer.data)) return null;
  await app.mergeAsync({ asyncMemberStorage: answer.data });
  return answer.data;
}

/** Switches the app to another member account; says so when it is refused. True once the other member is signed in. */
export async function switchAccount(app: AppHandle, displayId: string): Promise<boolean> {
  const answer = await askForMember(app, displayId);
  if (answer.ok) {
    // A device that can't keep the new sign-in will ask for it at its next start; until then it holds.
    await takeInMember(app, answer.data, () => app._getBadge());
    return true;
  }
  const { message, switchFailed, iGotIt } = langPack[app.state.language];
  if (answer.reason === 'refused') app._alert(message, switchFailed, [{ text: iGotIt }]);
  return false;
}
