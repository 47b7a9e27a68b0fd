import { isLanguageCode } from '../../lib/languages';
import { chineseIn, isRegionCode } from '../../lib/regions';
import { wait } from '../../lib/wait';
import { groupStore } from '../../platform/groupStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { settings } from '../../platform/settings';
import { showQuestion } from '../../ui/alert';
import { type AccountChange, beginAccountChange } from '../account/accountChange';
import { getKidToken } from '../calls';
import type { RootAccess } from '../contract';
import { returnToSignIn, stack } from '../navigation';
import { isSignedIn } from '../records';
import { storedKeys } from '../storedKeys';
import { checkMember } from './memberCheck';
import { endOfProgress, stage } from './stages';
import { langPack } from './texts';
import { _checkConfig } from './versionCheck';

const withoutQuotes = (value: unknown): string => (typeof value === 'string' ? value.replaceAll('"', '') : '');

/** Decides between the sign-in screen and the home screen, from what the device has stored. */
export async function decide(root: RootAccess): Promise<void> {
  await stage(root, 'getAsyncStorage');
  const token = await restoreSignIn(root).catch(() => null);
  if (!token) return _getSharedGroupPreferences(root);
  const change = beginAccountChange(root, 'signIn');
  await _checkConfig(root);
  return checkMember(change, token);
}

/** Takes over the stored region and language. Returns the stored family token when the sign-in is whole. */
async function restoreSignIn(root: RootAccess): Promise<string | null> {
  const read = async (key: string) => withoutQuotes(await keyValueStore.getItem(key));
  const token = await read(storedKeys.token);
  const region = await read(storedKeys.region);
  const language = await read(storedKeys.language);
  if (isRegionCode(region)) root.write({ region });
  if (isLanguageCode(language)) {
    root.write({ language: language === 'zh' && isRegionCode(region) ? chineseIn(region) : language });
  }
  return token && token !== settings.voidToken && region && language ? token : null;
}

interface SiblingLogin {
  token: string;
  language: string;
  region: string;
  uuid: string;
}

/** The sign-in that a sibling app shares; nothing when there is none that could be used. */
async function readSiblingLogin(): Promise<SiblingLogin | null> {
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
async function _getSharedGroupPreferences(root: RootAccess): Promise<void> {
  await stage(root, 'getSharedGroupPreferences');
  const login = await readSiblingLogin().catch(() => null);
  if (!login || !root.state.syncAccountRequired) return openSignIn(root);

  const texts = langPack[root.state.language];
  const accepted = await new Promise<boolean>((resolve) =>
    showQuestion({
      title: texts.message,
      message: texts.doYouSync,
      buttons: [
        { text: texts.yes, onPress: () => resolve(true) },
        { text: texts.no, onPress: () => resolve(false) },
      ],
      onUnanswered: () => resolve(false),
    }),
  );
  // A sign-in that was under way has ended beneath the question.
  if (isSignedIn(root.state.asyncStorage)) return;
  if (!accepted) {
    await root.mergeAsync({ syncAccountRequired: false });
    return openSignIn(root);
  }
  // Since the question was asked, the person may have been in the sibling app once more.
  const newest = (await readSiblingLogin().catch(() => null)) ?? login;
  await takeOver(root, newest);
  root.state.navigator?.navigate('Router');
  return signInWithShared(root, newest.token, newest.uuid);
}

/** Makes a language and a region that came from outside this app's own, as far as it knows them. */
export async function takeOver(root: RootAccess, from: { language: string; region: string }): Promise<void> {
  await root.mergeAsync({
    language: isLanguageCode(from.language) ? from.language : root.state.language,
    region: isRegionCode(from.region) ? from.region : root.state.region,
  });
  try {
    await keyValueStore.setItem(storedKeys.language, root.state.language);
    await keyValueStore.setItem(storedKeys.region, root.state.region);
  } catch {
    // They hold for this run; the next sign-in stores them again.
  }
}

/** Exchanges a platform token, a sibling app's or that of the binding wizard's member choice, and signs in with it. */
export async function signInWithShared(root: RootAccess, token: string, deviceId: string): Promise<void> {
  const change = beginAccountChange(root, 'signIn');
  // The other callers have returned to `Router` by now.
  const isMemberChoice = stack.has('BindNavigator');
  await stage(root, 'translateToken');
  const response = await getKidToken(change.client, token, deviceId);
  if (change.isStale()) return;
  if (!response.ok) return openSignIn(root, isMemberChoice ? change : undefined);
  await _checkConfig(root);
  return checkMember(change, response.data);
}

/**
 * Opens the sign-in screen, after the version check. On a slow connection that takes a while: who was on the sign-in
 * screen already may have signed in meanwhile, or gone on from there, and isn't called back. A failed
 * `memberChoice` leads there also when someone is still signed in, and closes the wizard.
 */
async function openSignIn(root: RootAccess, memberChoice?: AccountChange): Promise<void> {
  await _checkConfig(root);
  if (memberChoice ? memberChoice.isStale() : isSignedIn(root.state.asyncStorage)) return;
  await root.mergeAsync(endOfProgress);
  await wait(0);
  if (memberChoice) returnToSignIn();
  else if (!stack.has('Login')) root.state.navigator?.navigate('Login');
}
