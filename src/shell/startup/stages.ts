import { system } from '../../platform/system';
import type { RootAccess } from '../contract';
import type { RootState } from '../rootState';
import { langPack } from '../texts';
import { wait } from '../../lib/wait';

/** The stages that the start-up progress line names, with their number on each system. */
const stages = {
  initNotification: { android: 1, ios: 1 },
  getAsyncStorage: { android: 3, ios: 2 },
  getSharedGroupPreferences: { android: 4, ios: 3 },
  translateToken: { android: 5, ios: 4 },
  checkUpdate: { android: 6, ios: 5 },
  getUser: { android: 7, ios: 6 },
  loopMemberList: { android: 7, ios: 6 },
  translateToken2: { android: 9, ios: 8 },
};

/** Names the stage that begins; its work starts on the turn after the change is in place. */
export async function stage(root: RootAccess, name: keyof typeof stages): Promise<void> {
  const { language, startupDisplay } = root.state;
  await root.mergeAsync({
    startupStatus: langPack[language][name],
    startupCount: startupDisplay ? stages[name][system.os] : 0,
    startupRetry: null,
  });
  await wait(0);
}

/** The progress line is gone; it shows only during the first decision after the app starts. */
export const endOfProgress = {
  startupStatus: '',
  startupCount: 0,
  startupTotal: 0,
  startupDisplay: false,
} satisfies Partial<RootState>;
