import { wait } from '../../lib/wait';
import type { RootAccess } from '../contract';
import type { RootState } from '../rootState';

/** The app can show a prompt: the sign-in screen shows, or the home screen has asked for the person's member accounts. */
const isReady = ({ currentScreen, references }: Pick<RootState, 'currentScreen' | 'references'>): boolean =>
  currentScreen === 'Login' || Boolean(references.MainScreen?.state.asyncStorage);

/** Holds a link or a push back until the app can act on it; on a slow connection its start takes a while. */
export async function whenReady(root: RootAccess): Promise<void> {
  while (!isReady(root.state)) await wait(250);
}
