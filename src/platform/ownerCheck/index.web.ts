import { phone } from '../browserPhone';
import type { OwnerCheck } from './types';

export type * from './types';

/** The phone says whether its owner is there; what it was asked stands in `phone.ownerChecks`. */
export const ownerCheck: OwnerCheck = {
  biometry: async () => phone.biometry,
  async confirm(reason) {
    phone.ownerChecks.push(reason);
    return phone.ownerProof;
  },
};
