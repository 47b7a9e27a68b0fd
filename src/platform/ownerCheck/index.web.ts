import { phone } from '../browserPhone';
import type { OwnerCheck } from './types';

export type * from './types';

/** Resolves with `phone.ownerProof`; each prompt is recorded in `phone.ownerChecks`. */
export const ownerCheck: OwnerCheck = {
  biometry: async () => phone.biometry,
  async confirm(reason) {
    phone.ownerChecks.push(reason);
    return phone.ownerProof;
  },
};
