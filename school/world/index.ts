import { mergedIn } from '../core/folder';

/**
 * Everything that one running school knows. Tests may read and change it.
 *
 * A file of this folder adds to `World`, `Situation` and `SituationNames` by declaration merging, and exports a `slice`
 * and `situations`: version.ts is a small example.
 */
export interface World {
  /** A new date each time: change it as you like. */
  now(): Date;
  /** What the clock said when the school opened. Slices count their dates from here, whenever they are built. */
  readonly openedAt: Date;
}

/** What differs from the usual school. */
export interface Situation {
  /** The login name of the one whom the situation is about. */
  who?: string;
}

/** For each file that exports `situations`, their names. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface SituationNames {}

export type SituationName = SituationNames[keyof SituationNames];

type Builder<Value> = (situation: Situation, world: World) => Value;

/** How some fields of the world are built. Each is built when it is first read, and may read others. */
export type Slice<Fields extends keyof World> = { [Field in Fields]: Builder<World[Field]> };

let builders: Map<string, Builder<unknown>> | undefined;
let named: Map<string, Situation> | undefined;

export function situationNamed(name: SituationName): Situation {
  named ??= mergedIn('world', 'situations');
  const situation = named.get(name);
  if (!situation) throw new Error(`No file in school/world exports the situation "${name}".`);
  return situation;
}

/** The usual school on a certain day, with what a situation changes. */
export function makeWorld(situation: Situation, now: () => Date): World {
  builders ??= mergedIn('world', 'slice');
  const world = { now, openedAt: now() } as World;
  for (const [field, build] of builders) {
    const set = (value: unknown) => {
      Object.defineProperty(world, field, { value, writable: true, enumerable: true });
      return value;
    };
    Object.defineProperty(world, field, { configurable: true, get: () => set(build(situation, world)), set });
  }
  return world;
}
