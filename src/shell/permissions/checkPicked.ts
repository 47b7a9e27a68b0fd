import type { LanguageCode } from '../../lib/languages';
import { isNotPermitted } from '../../platform/photoPicker/notPermitted';
import { system } from '../../platform/system';
import { showMessage } from '../../ui/alert';
import type { PickedAssets, PickerSource } from '../operations';
import { langPack } from '../texts';
import { isUsable } from './isUsable';

const messages = {
  photoCamera: 'noValidPhotoPath1',
  photoAlbum: 'noValidPhotoPath2',
  videoCamera: 'noValidVideoPath1',
  videoAlbum: 'noValidVideoPath2',
} as const;

/**
 * True when a screen can use what was picked; else says what to try instead, unless the person has cancelled. A refused
 * camera is told by the screens in their own words. Of the files only Android's need the check.
 */
export function checkPicked(language: LanguageCode, source: PickerSource, picked: PickedAssets): true | undefined {
  const { didCancel, error, assets } = picked;
  if (didCancel || isNotPermitted(error)) return undefined;
  if (error === undefined && (system.os === 'ios' || isUsable(source, assets?.[0]))) return true;
  const texts = langPack[language];
  showMessage(texts.message, texts[messages[source]], texts.iGotIt);
  return undefined;
}
