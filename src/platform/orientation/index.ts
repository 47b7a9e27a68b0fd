import {
  getOrientationAsync,
  lockAsync,
  Orientation as Position,
  OrientationLock,
  unlockAsync,
} from 'expo-screen-orientation';
import type { Orientation } from './types';

export type * from './types';

const names: Record<Position, string> = {
  [Position.UNKNOWN]: 'UNKNOWN',
  [Position.PORTRAIT_UP]: 'PORTRAIT',
  [Position.PORTRAIT_DOWN]: 'PORTRAIT-UPSIDEDOWN',
  [Position.LANDSCAPE_LEFT]: 'LANDSCAPE-LEFT',
  [Position.LANDSCAPE_RIGHT]: 'LANDSCAPE-RIGHT',
};

export const orientation: Orientation = {
  lockToPortrait: () => lockAsync(OrientationLock.PORTRAIT_UP),
  unlockAll: () => unlockAsync(),
  lockToLandscape: () => lockAsync(OrientationLock.LANDSCAPE),
  name: async () => names[await getOrientationAsync()],
};
