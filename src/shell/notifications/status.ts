import type { RootAccess } from '../contract';

export async function readNotificationStatus(_root: RootAccess): Promise<void> {}
