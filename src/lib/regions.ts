import type { RegionCode } from '../../settings/types';
import { regionCodes } from '../../settings/types';

export type { RegionCode };

export const isRegionCode = (value: unknown): value is RegionCode => regionCodes.includes(value as RegionCode);
