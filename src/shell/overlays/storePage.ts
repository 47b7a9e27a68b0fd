import type { Settings } from '../../platform/settings';
import type { System } from '../../platform/system';
import type { RootState } from '../rootState';

/** Where an edition's newest version is to be had; the edition without a store page goes where the server says. */
export function storePage(
  { appType, downloadLink }: Pick<RootState, 'appType' | 'downloadLink'>,
  os: System['os'],
  { appStorePage, bundleId }: Settings,
): string {
  if (appType === 'KV_APP') return downloadLink;
  if (os === 'ios') return appStorePage[appType];
  return `https://play.google.com/store/apps/details?id=${bundleId[appType].android}`;
}
