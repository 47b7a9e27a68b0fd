import { serialQueue } from '../../lib/serialQueue';
import { groupStore } from '../../platform/groupStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import type { RootAccess } from '../contract';
import type { FamilySession, SharedLoginInfo } from '../records';
import type { RootState } from '../rootState';
import { storedKeys } from '../storedKeys';

type Choices = Pick<RootState, 'language' | 'region' | 'uniqueId'>;

/** Values for the key-value store, in the order in which they are written. */
type StoredValues = Partial<Record<keyof typeof storedKeys, string>>;

/** The writes of two account changes must not interleave, or the earlier one's token could end up on the device. */
const inOrder = serialQueue();

/**
 * Writes a sign-in to the device for the next start, then to the record in which the maker's other apps find it. It never
 * rejects: what the stores refuse still holds in memory for this run.
 */
export function storeLogin(
  { language, region, uniqueId: uuid }: Choices,
  token: string,
  values: StoredValues = { token, language, region, uuid },
): Promise<'notStored' | 'notShared' | 'shared'> {
  const shared = { token, language, region, uuid } satisfies SharedLoginInfo;
  const group = system.os === 'ios' ? settings.appGroup : `${settings.appGroup}.android`;
  return inOrder(async () => {
    try {
      for (const [name, value] of Object.entries(values)) {
        await keyValueStore.setItem(storedKeys[name as keyof StoredValues], value);
      }
    } catch {
      return 'notStored';
    }
    return groupStore.write('zurerAziradInfo', shared, group).then(
      () => 'shared',
      () => 'notShared',
    );
  });
}

/** Makes this the record of the signed-in member, with its newest token: in memory, on the device, for the sibling apps. */
export async function keepSession(
  root: RootAccess,
  session: FamilySession,
  alongWith?: Partial<RootState>,
): Promise<void> {
  await root.mergeAsync({ ...alongWith, asyncStorage: session });
  await storeLogin(root.state, session.access_token, { token: session.access_token });
}

/** Writes only the record for the maker's other apps. */
export const shareLogin = (state: Choices, token: string): Promise<unknown> => storeLogin(state, token, {});
