import { playedEdition, playedSystem } from '../browserSetup';
import { phone } from '../browserPhone';
import { type AppType, settings } from '../settings';
import type { System } from './types';

export type * from './types';

const bundleIds = settings.bundleId[playedEdition as AppType] ?? settings.bundleId.TAMSA_APP;

export const system: System = {
  os: playedSystem,
  version: phone.version ?? (playedSystem === 'ios' ? '17.4' : '14'),
  apiLevel: playedSystem === 'ios' ? 0 : phone.apiLevel,
  bundleId: bundleIds[playedSystem],
};
