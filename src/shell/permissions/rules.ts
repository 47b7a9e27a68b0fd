import type { LanguageCode } from '../../lib/languages';
import { fillIn } from '../../lib/languages';
import type { AndroidPermission, PermissionStatuses } from '../../platform/permissions';
import type { PermissionKind } from '../operations';
import { refusalTexts } from './texts';

const storage: AndroidPermission[] = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'];

/** From this API level on, Android has a permission for each kind of media in place of those for the whole storage. */
const mediaPermissionsSince = 33;

const needs: Record<PermissionKind, AndroidPermission[]> = {
  photoCamera: ['CAMERA'],
  photoLibrary: ['READ_MEDIA_IMAGES'],
  videoCamera: ['CAMERA', 'RECORD_AUDIO'],
  videoLibrary: ['READ_MEDIA_VIDEO'],
  voiceRecorder: ['RECORD_AUDIO'],
  qrcodeCamera: ['CAMERA'],
};

const libraries: readonly PermissionKind[] = ['photoLibrary', 'videoLibrary'];

/** The permissions that a feature needs on a phone of this API level. */
export const permissionsFor = (kind: PermissionKind, apiLevel: number): AndroidPermission[] =>
  libraries.includes(kind) && apiLevel < mediaPermissionsSince ? [...needs[kind], ...storage] : needs[kind];

/** Whether nothing has to be asked. A permission that the phone doesn't know can't be missing. */
export const hasAll = (asked: AndroidPermission[], statuses: PermissionStatuses): boolean =>
  asked.every((permission) => statuses[permission] === 'granted' || statuses[permission] === 'unavailable');

/** Whether the feature may go on after the person was asked: for a library, permission to read is enough. */
export function isEnough(kind: PermissionKind, asked: AndroidPermission[], statuses: PermissionStatuses): boolean {
  const isGranted = (permission: AndroidPermission) => statuses[permission] === 'granted';
  const toRead = libraries.includes(kind) ? [...needs[kind], 'READ_EXTERNAL_STORAGE' as const] : [];
  return asked.every(isGranted) || toRead.some(isGranted);
}

/** Names the feature and everything that it needs, refused or not. */
export function refusalText(kind: PermissionKind, asked: AndroidPermission[], language: LanguageCode): string {
  const { noPermission, kinds, permissions } = refusalTexts[language];
  const lines = asked.map(
    (permission, index) => `${asked.length > 1 ? `${index + 1}. ` : '- '}${permissions[permission]}\n`,
  );
  return fillIn(noPermission, { funcType: kinds[kind] }) + lines.join('');
}
