import type { Situation, Slice } from '.';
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
  interface SituationNames {
    peopleList: keyof typeof situations;
  }
}

export const slice: Slice<'listedPupils'> = {
  listedPupils(situation, world) {
    const roll = allPupils(world).sort((one, other) => one.nameEnglish.localeCompare(other.nameEnglish, 'en'));
    return Array.from({ length: situation.listedPupils ?? roll.length }, (_, index) => roll[index % roll.length]!);
  },
};

export const situations = {
  '480 pupils in the directory': { who: 'lokyi', listedPupils: 480 },
} satisfies Record<string, Situation>;
