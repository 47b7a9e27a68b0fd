import type { RootAccess } from './contract';
import type { RootState } from './rootState';

/** The root component as plain functions know it, without React; it holds the fields that a test gives it. */
export function testRoot(fields: Partial<RootState>): RootAccess {
  let state = fields as RootState;
  const merge = (change: Partial<RootState>, done?: () => void) => {
    state = { ...state, ...change };
    done?.();
  };
  return {
    get state() {
      return state;
    },
    merge,
    mergeAsync: async (change) => merge(change),
    write: (change) => void Object.assign(state, change),
  };
}
