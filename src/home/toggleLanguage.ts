import { chineseIn } from '../lib/regions';
import { keyValueStore } from '../platform/keyValueStore';
import { rnLog } from '../platform/log';
import type { RootAccess } from '../shell';
import { shareLogin, storedKeys } from '../shell';

/** Changes between English and the region's Chinese, for this run, the next start and the sibling apps. */
export async function toggleLanguage(root: RootAccess): Promise<void> {
  const { language, region } = root.state;
  await root.mergeAsync({ language: language === 'english' ? chineseIn(region) : 'english' });
  // A store that fails costs the next start its language, not this run.
  await keyValueStore.setItem(storedKeys.language, root.state.language).catch(() => undefined);
  await shareLogin(root.state, root.state.asyncStorage.access_token);
  rnLog('theLanguageIs', await keyValueStore.getItem(storedKeys.language).catch(() => null));
}
