import type { LanguageCode } from '../../lib/languages';
import type { PickedAssets, PickerSource } from '../operations';

export const checkPicked = (_language: LanguageCode, _source: PickerSource, _picked: PickedAssets): true | undefined =>
  true;
