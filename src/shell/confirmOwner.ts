import { ownerCheck } from '../platform/ownerCheck';
import { system } from '../platform/system';
import type { RootState } from './rootState';
import { langPack } from './texts';

/** Asks the phone's owner for the proof on which the signature safeguard stands. */
export function confirmOwner({ appTitles, appType, language }: Pick<RootState, 'appTitles' | 'appType' | 'language'>) {
  const onApple = `${appTitles[appType][language]} requires your permission.`;
  return ownerCheck.confirm(system.os === 'ios' ? onApple : langPack[language].laTitle[appType]);
}
