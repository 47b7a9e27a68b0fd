import type { RootAccess } from '../contract';
import type { RootState } from '../rootState';

export async function countGroupChat(_root: RootAccess): Promise<void> {}
export function watchGroupChat(_root: RootAccess, _next: RootState): void {}
