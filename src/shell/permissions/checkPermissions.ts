import type { LanguageCode } from '../../lib/languages';
import { gallery } from '../../platform/gallery';
import { permissions, type AndroidPermission } from '../../platform/permissions';
import { system } from '../../platform/system';
import { showAlert } from '../../ui/alert';
import type { RootAccess } from '../contract';
import type { PermissionKind } from '../operations';
import { langPack } from '../texts';
import { hasAll, isEnough, permissionsFor, refusalText } from './rules';

/** Goes on once the phone permits what a feature needs, asking the person where it must; else says what is missing. */
export async function checkPermissions(
  root: RootAccess,
  kind: PermissionKind,
  granted: () => void,
  refused?: () => void,
): Promise<void> {
  if (await isPermitted(kind, permissionsFor(kind, system.apiLevel))) return granted();
  tellRefusal(root, kind);
  refused?.();
}

/** Whether photos may go into the gallery, asking the person where it must; else says what is missing. */
export async function maySavePhotos(language: LanguageCode): Promise<boolean> {
  const isPermitted = await gallery.maySavePhotos();
  if (!isPermitted) tellRefusal({ state: { language } }, 'photoLibrary');
  return isPermitted;
}

/** Says what a feature needs, and offers the way to the settings. */
export function tellRefusal(root: { state: { language: LanguageCode } }, kind: PermissionKind): void {
  const { language } = root.state;
  const { message, iGotIt, openSetting } = langPack[language];
  const openSettings = () => void permissions.openSettings().catch(() => undefined);
  showAlert({
    title: message,
    message: refusalText(kind, permissionsFor(kind, system.apiLevel), language),
    buttons: [{ text: iGotIt }, { text: openSetting, onPress: openSettings }],
  });
}

async function isPermitted(kind: PermissionKind, asked: AndroidPermission[]): Promise<boolean> {
  try {
    return hasAll(asked, await permissions.check(asked)) || (await _requestMultiplePermissions(kind, asked));
  } catch {
    return false;
  }
}

/** The system prompts for those not yet decided. Resolves with whether the feature may go on. */
async function _requestMultiplePermissions(kind: PermissionKind, asked: AndroidPermission[]): Promise<boolean> {
  return isEnough(kind, asked, await permissions.request(asked));
}
