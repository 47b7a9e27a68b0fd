import type { RegionCode, ServiceRegion } from '../../platform/settings';

/** Hong Kong's customer service also serves "hkcn". */
export const serviceRegion = (region: RegionCode): ServiceRegion => (region === 'hkcn' ? 'hk' : region);
