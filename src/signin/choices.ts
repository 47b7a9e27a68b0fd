import type { LanguageCode } from '../lib/languages';
import { isLanguageCode } from '../lib/languages';
import { chineseIn, isRegionCode } from '../lib/regions';
import { keyValueStore } from '../platform/keyValueStore';
import type { AppType, RegionCode, SchoolRow } from '../platform/settings';
import { settings } from '../platform/settings';
import type { RootState } from '../shell';
import { storedKeys } from '../shell';

/** The language that a tab of the sign-in screen stands for: 0 is Chinese, 1 is English. */
export const languageOfTab = (tab: number, region: RegionCode): LanguageCode =>
  tab === 1 ? 'english' : chineseIn(region);

export const tabOfLanguage = (language: LanguageCode): number => (language === 'english' ? 1 : 0);

/** The regions that an edition offers; the others stay in the region that is stored. */
export function regionsOf(appType: AppType): RegionCode[] {
  if (appType === 'TAMSA_APP') return ['hk', 'hkcn', 'mo', 'cn', 'my'];
  return appType === 'FENROW_APP' ? ['hk', 'tw'] : [];
}

/** The schools of an edition in the order in which they are offered. */
export function schoolList(appType: AppType, language: LanguageCode): SchoolRow[] {
  const rows = [...(settings.schools[appType] ?? [])];
  if (appType !== 'KV_APP') return rows;
  const order = language === 'english' ? 'engOrder' : 'chiOrder';
  return rows.sort((a, b) => Number(a[order]) - Number(b[order]));
}

/**
 * The language and region chosen last on this device, where it knows them, as the tabs would have chosen them together.
 * Rejects when the store can't be read.
 */
export async function storedChoices(
  present: Pick<RootState, 'language' | 'region'>,
): Promise<Pick<RootState, 'language' | 'region'>> {
  const storedLanguage = (await keyValueStore.getItem(storedKeys.language)) || 'zh';
  const storedRegion = (await keyValueStore.getItem(storedKeys.region)) || 'hk';
  const language = isLanguageCode(storedLanguage) ? storedLanguage : present.language;
  const region = isRegionCode(storedRegion) ? storedRegion : present.region;
  return { language: languageOfTab(tabOfLanguage(language), region), region };
}
