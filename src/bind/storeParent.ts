import { sameId } from '../lib/sameId';
import { groupStore } from '../platform/groupStore';
import { keyValueStore } from '../platform/keyValueStore';
import { settings } from '../platform/settings';
import type { Client, PlatformUser, RootAccess } from '../shell';

/**
 * Keeps the parent's platform record on the device, for the maker's other apps and in the shared state. False when the
 * device refuses it, or another member has signed in meanwhile.
 */
export async function storeParent(
  root: RootAccess,
  client: Client,
  user: PlatformUser,
  token: string,
): Promise<boolean> {
  const { region, language, deviceId: uuid } = client;
  const ownEntry = user.family.find(({ permit_user }) => sameId(permit_user, user.id));
  const record = { ...user, family_id: ownEntry?.family_id ?? '', familyToken: token };
  const values = {
    getUser: JSON.stringify(record),
    ririrAvadToken: token,
    ririrAvadRegion: region,
    ririrAvadLanguage: language,
    ririrAvadUUID: uuid,
  };
  try {
    for (const [key, value] of Object.entries(values)) await keyValueStore.setItem(key, value);
  } catch {
    return false;
  }
  await groupStore.write('ririrAvadInfo', { token, region, language, uuid }, settings.appGroup).catch(() => undefined);
  if (!client.isCurrent()) return false;
  await root.mergeAsync({ tamsaplumoAsyncStorage: record });
  return true;
}
