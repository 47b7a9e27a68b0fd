import type { RootAccess } from '../contract';

export async function countBadges(_root: RootAccess): Promise<void> {}
