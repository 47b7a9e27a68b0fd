import type { RootAccess } from '../contract';

export async function resetServerBadge(_root: RootAccess): Promise<void> {}
