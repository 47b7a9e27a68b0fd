import type { ApiResponse } from '../../api';
import { wait } from '../../lib/wait';
import { appLifeCycle } from '../../platform/appState';
import { device } from '../../platform/device';
import { showAlert } from '../../ui/alert';
import { type AccountChange, beginAccountChange } from '../account/accountChange';
import { loopMemberList } from '../account/memberLoop';
import { rememberLogin } from '../account/previousLogins';
import { showHome, signInMember } from '../account/signIn';
import { _emptyAsyncStorage, endTokens } from '../account/signOut';
import { getUser } from '../calls';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { returnToSignIn, stack, watchOpenings } from '../navigation';
import type { FamilySession } from '../records';
import { endOfProgress, stage } from './stages';
import { langPack } from './texts';

/** Fetches the member of a family token and ends on the home screen, or on the sign-in screen when it is refused. */
export async function checkMember(change: AccountChange, token: string): Promise<void> {
  const { root } = change;
  if (change.isStale()) return;
  const hasMovedOn = watchOpenings();
  await stage(root, 'getUser');
  const response = await getUser(change.client.with({ token }));
  if (change.isStale()) return;
  if (response.ok) return enter(change, response.data, hasMovedOn);
  if (isTokenRefused(response)) return dropSignIn(root, token);

  const texts = langPack[root.state.language];
  const retry = () => void checkMember(change, token);
  showAlert({
    title: texts.message,
    message: texts.connectionError,
    buttons: [
      { text: texts.retry, onPress: retry },
      { text: texts.updateLater, onPress: () => putOff(root, retry) },
    ],
  });
}

/** A gateway names its time-outs -1, which says nothing about the token. */
const isTokenRefused = (response: ApiResponse<unknown>): boolean =>
  !response.ok && response.reason === 'refused' && response.result >= 0;

/**
 * The home screen's counts were refused. Where the back end has ended the sign-in since the app was started, every list
 * would read as empty: then the person has to sign in again. Who has opened a screen meanwhile is left alone there.
 */
export async function checkSignIn(root: RootAccess): Promise<void> {
  const client = clientOf(root);
  const { token } = client;
  const response = await getUser(client);
  const isStale = root.state.asyncStorage.access_token !== token || root.state.currentScreen !== 'MainScreen';
  if (!isStale && isTokenRefused(response)) await dropSignIn(root, token);
}

/**
 * The home screen, as after a new attendance photo, goes on with the member that it has; else the app closes. Some phones
 * keep a closed app in the background, and iOS doesn't close it: a waiting start-up resumes on its return, or when the
 * person asks for it on the screen that is left.
 */
function putOff(root: RootAccess, resume: () => void): void {
  if (stack.has('MainScreen') && !stack.has('BindNavigator')) return;
  if (root.state.currentScreen === 'Router') {
    const goOn = () => {
      unsubscribe();
      if (root.state.startupRetry !== goOn) return;
      root.write({ startupRetry: null });
      resume();
    };
    const unsubscribe = appLifeCycle.onChange((state) => state === 'active' && goOn());
    root.merge({ startupStatus: '', startupRetry: goOn });
  }
  device.closeApp();
}

/** Signs a refused token out and returns to the sign-in screen, without a message. */
async function dropSignIn(root: RootAccess, token: string): Promise<void> {
  const change = beginAccountChange(root, 'signOut');
  await root.mergeAsync(endOfProgress);
  await endTokens(change.client.with({ token }));
  if (change.isStale()) return;
  await _emptyAsyncStorage(change, 'stays');
  await wait(550);
  if (!change.isStale()) returnToSignIn();
}

/**
 * Registers the device with all accounts, signs the member in and opens the home screen. Who has left that for another
 * screen meanwhile isn't called back.
 */
async function enter(change: AccountChange, user: FamilySession, hasMovedOn: () => boolean): Promise<void> {
  const session = await loopMemberList(change, user);
  if (!(await signInMember(change, session, endOfProgress))) return;
  void rememberLogin(session);
  await showHome(change, [1100, 550], () => {
    if (hasMovedOn() && stack.has('MainScreen')) return;
    // Where there is no home screen yet, the binding wizard would stay beneath the new one.
    stack.popFrom(stack.entries.findIndex(({ name }) => name === 'BindNavigator'));
    change.root.state.navigator?.navigate('MainScreen');
  });
}
