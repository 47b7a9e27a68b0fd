import type { RegionCode } from '../../settings/types';
import { regionCodes } from '../../settings/types';

export type { RegionCode };

export const isRegionCode = (value: unknown): value is RegionCode => regionCodes.includes(value as RegionCode);

/** What "Chinese" means in a region: Simplified in China and Malaysia, Traditional elsewhere. */
export const chineseIn = (region: RegionCode): 'cn' | 'zh' => (region === 'cn' || region === 'my' ? 'cn' : 'zh');
