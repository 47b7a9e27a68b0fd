import type { Slice } from '.';
import type { Account } from './accounts';
import { allPupils } from './roll';

declare module '.' {
  interface World {
    /** The pupils of the directory, by name. */
    listedPupils: Account[];
  }
  interface Situation {
    /** So many in the directory: the roll is cut, or repeated. */
    listedPupils?: number;
  }
}

export const slice: Slice<'listedPupils'> = {
  listedPupils(situation, world) {
    const roll = allPupils(world).sort((one, other) => one.nameEnglish.localeCompare(other.nameEnglish, 'en'));
    return Array.from({ length: situation.listedPupils ?? roll.length }, (_, index) => roll[index % roll.length]!);
  },
};
