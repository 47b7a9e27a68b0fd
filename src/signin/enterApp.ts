import { wait } from '../lib/wait';
import { rnLog } from '../platform/log';
import { system } from '../platform/system';
import type { AppHandle, FamilySession, ScreenNavigation } from '../shell';
import { keepLogin, writeSharedLogin } from '../shell/account/sharedLogin';
import { returnToSignIn } from '../shell/navigation';
import type { LanguageCode } from '../lib/languages';
import type { SignInRecord } from './calls';

/** Where the diagnostic log says how the sharing went. */
const sharing = {
  ios: { done: 'login_setAsyncStorage1', failed: 'login_setAsyncStorage2' },
  android: { done: 'login_setAsyncStorage3', failed: 'login_setAsyncStorage4' },
}[system.os];

/** Keeps language, region and token on the device and for the sibling apps; before a sign-in the token is empty. */
export async function storeLogin({ state }: AppHandle, token: string, language: LanguageCode): Promise<void> {
  const login = { token, language, region: state.region, uuid: state.uniqueId };
  try {
    await keepLogin(login);
  } catch {
    return;
  }
  await writeSharedLogin(login).then(
    () => rnLog(sharing.done),
    () => rnLog(sharing.failed),
  );
}

/** Registers this device with every account of the person, so that notifications for all of them arrive. */
export const registerDevice = (app: AppHandle, member: FamilySession): Promise<FamilySession> =>
  new Promise((done) => app._loopMemberList(member.access_token, member.acc_passport, member.display_id, member, done));

/**
 * Takes a member in: registers the device with all of the person's accounts, keeps the sign-in and puts the home screen
 * in the place of the sign-in screen. A device that can't keep the sign-in asks for it again at the next start.
 */
export async function enterApp(
  app: AppHandle,
  navigation: ScreenNavigation,
  record: SignInRecord,
  language: LanguageCode,
  isOver: () => boolean,
): Promise<void> {
  const session = await registerDevice(app, record);
  if (isOver()) return;
  await storeLogin(app, record.access_token, language);
  await app.mergeAsync({ asyncStorage: session });

  await wait(750);
  returnToSignIn();
  navigation.replace('MainScreen');
  await wait(750);
  app.state.references.MainScreen?._fetchMemberList();
}
