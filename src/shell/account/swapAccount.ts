import { type Id, logResponse } from '../../api';
import { showMessage } from '../../ui/alert';
import { changeUser } from '../calls';
import type { AppHandle } from '../contract';
import { watchOpenings } from '../navigation';
import { langPack } from '../texts';
import { unlessUnsent } from '../unsent';
import { beginAccountChange } from './accountChange';
import { completeRegistration } from './registerDevice';
import { signInMember } from './signIn';

type RefusalTexts = Record<'message' | 'switchFailed' | 'iGotIt', string>;

/**
 * Switches to another member account of the person. True once that member is signed in. One that fails, or gets its
 * response after the person has opened another screen, leaves everything as it was and says so.
 */
export async function swapAccount(
  app: AppHandle,
  displayId: Id,
  { message, switchFailed, iGotIt }: RefusalTexts = langPack[app.state.language],
): Promise<boolean> {
  const change = beginAccountChange(app, 'switch');
  if (change.isStale()) return false;
  const hasMovedOn = watchOpenings();
  const swapped = await change.whileBusy(async () => {
    const response = await changeUser(change.client, displayId);
    logResponse('changeUserResult', response);
    if (change.isStale()) return false;
    if (response.ok && !hasMovedOn()) return signInMember(change, response.data);
    showMessage(message, switchFailed, iGotIt);
    return false;
  }, 'isLoading');
  if (swapped) app._getBadge();
  void completeRegistration(app);
  return swapped;
}

/** The same from anywhere in the app: asks before it closes a screen that holds something unsent. `done` is awaited. */
export const swapFromAnywhere = (app: AppHandle, displayId: Id, done?: () => void | Promise<void>): Promise<void> =>
  unlessUnsent(app, async () => {
    if (!(await swapAccount(app, displayId))) return;
    app.state.references.MainScreen?._fetchMemberList();
    await done?.();
  });
