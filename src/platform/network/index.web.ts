import { phone } from '../browserPhone';
import type { Network } from './types';

export type * from './types';

export const network: Network = { isOffline: () => phone.offline };
