import { uriOf } from '../../platform/files/paths';
import type { AIFaceInitStatus } from '../records';

/** Without an accepted foundation photo the front photo goes up once more, as that. */
export const uploadCount = (status: AIFaceInitStatus): number => (status === 'none' || status === 'reject' ? 4 : 3);

/** A "file://" URI without the doubled slash that a folder's name may leave in it. */
export const normalisedUri = (file: string): string => uriOf(file.replace(/^file:\/\//, '').replace('//', '/'));

/** How far a run of `count` photos has come, in whole percent. */
export function overallPercent(turn: number, { loaded, total }: { loaded: number; total: number }, count: number) {
  const ofThisFile = total > 0 ? Math.floor((loaded / total) * 100) : 0;
  return Math.round((turn * 100 + ofThisFile) / count);
}
