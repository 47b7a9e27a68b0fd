import type { LanguageCode } from '../lib/languages';
import { ownerCheck, type OwnerCheckError } from '../platform/ownerCheck';
import { system } from '../platform/system';
import type { RootState } from './rootState';
import { langPack } from './texts';
import { ownerCheckPack } from './texts/ownerCheck';

/** Asks the phone's owner for a proof, as the signature safeguard and a change of password do. */
export function confirmOwner({ appTitles, appType, language }: Pick<RootState, 'appTitles' | 'appType' | 'language'>) {
  const onApple = `${appTitles[appType][language]} requires your permission.`;
  const { laTitle, cancel } = langPack[language];
  return ownerCheck.confirm(system.os === 'ios' ? onApple : laTitle[appType], cancel);
}

/** What to say when the proof was not given. */
export function ownerRefusal(language: LanguageCode, error: OwnerCheckError): string {
  const { authenFail, touchIdError } = ownerCheckPack[language];
  return system.os === 'ios' ? authenFail : touchIdError[error];
}
