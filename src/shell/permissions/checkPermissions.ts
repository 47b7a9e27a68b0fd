import type { RootAccess } from '../contract';
import type { PermissionKind } from '../operations';

export async function checkPermissions(_root: RootAccess, _kind: PermissionKind, granted: () => void): Promise<void> {
  granted();
}
