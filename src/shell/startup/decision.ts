import { isLanguageCode } from '../../lib/languages';
import { isRegionCode } from '../../lib/regions';
import { wait } from '../../lib/wait';
import { appLifeCycle } from '../../platform/appState';
import { device } from '../../platform/device';
import { groupStore } from '../../platform/groupStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { showAlert } from '../../ui';
import { loopMemberList } from '../account/memberLoop';
import { convertToPlatform, platformSession } from '../account/platformToken';
import { rememberLogin } from '../account/previousLogins';
import { shareLogin } from '../account/sharedLogin';
import { emptySignIn, endTokens } from '../account/signOut';
import { accountFields, familyHost } from '../backEnds';
import { getConfig, getKidToken, getUser } from '../calls';
import type { RootAccess } from '../contract';
import { returnToSignIn, stack } from '../navigation';
import { emptyNotifications } from '../notifications/queue';
import type { FamilySession } from '../records';
import { isSignedIn } from '../records';
import { storedKeys } from '../storedKeys';
import { endOfProgress, stage } from './stages';
import { langPack } from './texts';

const withoutQuotes = (value: unknown): string => (typeof value === 'string' ? value.replaceAll('"', '') : '');

/** Decides between the sign-in screen and the home screen, from what the device has stored. */
export async function decide(root: RootAccess): Promise<void> {
  await stage(root, 'getAsyncStorage');
  const token = await restoreSignIn(root).catch(() => null);
  if (!token) return offerSharedLogin(root);
  await checkVersion(root);
  return checkMember(root, token);
}

/** Takes over the stored region and language. Gives the stored family token when the sign-in is whole. */
async function restoreSignIn(root: RootAccess): Promise<string | null> {
  const read = async (key: string) => withoutQuotes(await keyValueStore.getItem(key));
  const token = await read(storedKeys.token);
  const region = await read(storedKeys.region);
  const language = await read(storedKeys.language);
  if (isRegionCode(region)) root.write({ region });
  if (isLanguageCode(language)) {
    const simplified = language === 'zh' && (region === 'cn' || region === 'my');
    root.write({ language: simplified ? 'cn' : language });
  }
  return token && token !== settings.voidToken && region && language ? token : null;
}

interface SharedLogin {
  token: string;
  language: string;
  region: string;
  uuid: string;
}

/** The sign-in that a sibling app shares; nothing when there is none that could be used. */
async function sharedLogin(): Promise<SharedLogin | null> {
  const record = await groupStore.read('ririrAvadInfoFault', settings.appGroup);
  if (!record) return null;
  const shared = (typeof record === 'string' ? JSON.parse(record) : record) as Record<string, unknown>;
  const login = {
    token: withoutQuotes(shared['token']),
    language: withoutQuotes(shared['language']),
    region: withoutQuotes(shared['region']),
    uuid: withoutQuotes(shared['uuid']),
  };
  return Object.values(login).every(Boolean) ? login : null;
}

/** Offers to sign in with a sibling app's login, once, before the sign-in screen. */
async function offerSharedLogin(root: RootAccess): Promise<void> {
  await stage(root, 'getSharedGroupPreferences');
  const login = await sharedLogin().catch(() => null);
  if (!login || !root.state.syncAccountRequired) return openSignIn(root);

  const texts = langPack[root.state.language];
  const accepted = await new Promise<boolean>((answer) =>
    showAlert({
      title: texts.message,
      message: texts.doYouSync,
      buttons: [
        { text: texts.yes, onPress: () => answer(true) },
        { text: texts.no, onPress: () => answer(false) },
      ],
    }),
  );
  if (!accepted) {
    await root.mergeAsync({ syncAccountRequired: false });
    return openSignIn(root);
  }
  await takeOver(root, login);
  root.state.navigator?.navigate('Router');
  return signInWithShared(root, login.token, login.uuid);
}

/** Makes a language and a region that came from outside this app's own, as far as it knows them. */
export async function takeOver(root: RootAccess, from: { language: string; region: string }): Promise<void> {
  const { state } = root;
  await root.mergeAsync({
    language: isLanguageCode(from.language) ? from.language : state.language,
    region: isRegionCode(from.region) ? from.region : state.region,
  });
  try {
    await keyValueStore.setItem(storedKeys.language, root.state.language);
    await keyValueStore.setItem(storedKeys.region, root.state.region);
  } catch {
    // They hold for this run; the next sign-in stores them again.
  }
}

/** Exchanges a sibling app's token for a family token and signs in with it. */
export async function signInWithShared(root: RootAccess, token: string, deviceId: string): Promise<void> {
  await stage(root, 'translateToken');
  const answer = await getKidToken(familyHost(root.state), token, deviceId);
  if (!answer.ok) return openSignIn(root);
  await checkVersion(root);
  return checkMember(root, answer.data);
}

/**
 * Opens the sign-in screen, after the version check. On a slow connection that takes a while: who was on the sign-in
 * screen already may have signed in meanwhile, or gone on from there, and isn't called back.
 */
async function openSignIn(root: RootAccess): Promise<void> {
  await checkVersion(root);
  if (isSignedIn(root.state.asyncStorage)) return;
  await emptyNotifications();
  await root.mergeAsync(endOfProgress);
  await wait(0);
  if (!stack.has('Login')) root.state.navigator?.navigate('Login');
}

/**
 * Asks for the published version and offers the update when there is a newer one. Goes on once the person has left the
 * dialog, which a forced update never allows. Versions are compared as texts.
 */
async function checkVersion(root: RootAccess): Promise<void> {
  await stage(root, 'checkUpdate');
  const { language, version, region, appType } = root.state;
  const answer = await getConfig(familyHost(root.state), { language, device: system.os, version, region, appType });
  if (!answer.ok || !(answer.data?.current_version > version)) return;
  const { current_version, min_version, force_update, download_link } = answer.data;
  await new Promise<void>((goOn) =>
    root.merge({
      displayUpdateModal: true,
      isForceUpdate: force_update === 'Y' || min_version > version,
      latestVersion: current_version,
      downloadLink: download_link,
      updateCallback: goOn,
    }),
  );
}

/** Fetches the member of a family token and ends on the home screen, or on the sign-in screen when it is refused. */
export async function checkMember(root: RootAccess, token: string): Promise<void> {
  await stage(root, 'getUser');
  const answer = await getUser(familyHost(root.state), token, accountFields(root.state));
  if (answer.ok) return enter(root, answer.data);
  // An error page may be JSON too: only one that names a result says something about the token.
  if (answer.reason === 'refused' && !Number.isNaN(answer.result)) return dropSignIn(root, token);

  const texts = langPack[root.state.language];
  showAlert({
    title: texts.message,
    message: texts.connectionError,
    buttons: [
      { text: texts.retry, onPress: () => void checkMember(root, token) },
      { text: texts.updateLater, onPress: () => leave(root, () => void checkMember(root, token)) },
    ],
  });
}

/**
 * Closes the app. Some phones keep it in the background, and iOS doesn't close it at all: when the person comes back to
 * it and the start-up still waits, it goes on.
 */
function leave(root: RootAccess, goOn: () => void): void {
  const end = appLifeCycle.onChange((state) => {
    if (state !== 'active') return;
    end();
    if (root.state.currentScreen === 'Router') goOn();
  });
  device.closeApp();
}

/** Signs a refused token out and returns to the sign-in screen, without a word. */
async function dropSignIn(root: RootAccess, token: string): Promise<void> {
  await root.mergeAsync(endOfProgress);
  await endTokens(root, token);
  await emptySignIn(root, 'stays');
  await emptyNotifications();
  await wait(550);
  returnToSignIn();
}

/** Takes a member in: registers the device with all accounts, fetches the platform's record, opens the home screen. */
async function enter(root: RootAccess, user: FamilySession): Promise<void> {
  const session = await loopMemberList(root, {
    token: user.access_token,
    passport: user.acc_passport,
    displayId: user.display_id,
    session: user,
  });
  await root.mergeAsync({ isRefreshing: false });
  const platform = await convertToPlatform(root, session.access_token);
  await root.mergeAsync({
    asyncStorage: session,
    tamsaplumoAsyncStorage: platformSession(platform),
    ...endOfProgress,
  });
  try {
    await keyValueStore.setItem(storedKeys.token, session.access_token);
    if (platform) await keyValueStore.setItem(storedKeys.platformToken, platform.token);
  } catch {
    // The member is signed in for this run; the next start asks for the sign-in again.
  }
  void rememberLogin(session);
  await shareLogin(root.state, session.access_token);

  await wait(1100);
  root.state.navigator?.navigate('MainScreen');
  await wait(550);
  root.state.references.MainScreen?._fetchMemberList();
}
