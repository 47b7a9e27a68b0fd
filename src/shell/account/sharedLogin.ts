import { groupStore } from '../../platform/groupStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import type { SharedLoginInfo } from '../records';
import type { RootState } from '../rootState';
import { storedKeys } from '../storedKeys';

/** Keeps a sign-in on the device for the next start of the app. Rejects when the store refuses it. */
export async function keepLogin({ token, language, region, uuid }: SharedLoginInfo): Promise<void> {
  await keyValueStore.setItem(storedKeys.token, token);
  await keyValueStore.setItem(storedKeys.language, language);
  await keyValueStore.setItem(storedKeys.region, region);
  await keyValueStore.setItem(storedKeys.uuid, uuid);
}

/** This app's sign-in, as the maker's other apps on the phone find it. Rejects when the store refuses it. */
export function writeSharedLogin(login: SharedLoginInfo): Promise<void> {
  const group = system.os === 'ios' ? settings.appGroup : `${settings.appGroup}.android`;
  return groupStore.write('zurerAziradInfo', { ...login }, group);
}

/** Shares the sign-in with the given token; a store that refuses it is no reason to stop. */
export const shareLogin = (state: Pick<RootState, 'language' | 'region' | 'uniqueId'>, token: string): Promise<void> =>
  writeSharedLogin({ token, language: state.language, region: state.region, uuid: state.uniqueId }).catch(
    () => undefined,
  );
