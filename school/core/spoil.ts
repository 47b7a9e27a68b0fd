import type { Fault } from './faults';

/** One field or row of a response, and what stands in its place. */
export interface Spoiling {
  /** The keys that lead there, as `['data', 'rows', '0', 'title']`. */
  at: string[];
  value: unknown;
}

const oddValues = [null, 7, []];

const isContainer = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** A record whose keys are all ids is a list too. */
function keysToSpoil(container: object): string[] {
  const keys = Object.keys(container);
  return keys.every((key) => /^\d+$/.test(key)) ? keys.slice(0, 1) : keys;
}

function spoilingsAt(at: string[], sound: unknown): Spoiling[] {
  const isOdd = (value: unknown) =>
    typeof value === 'number' ? typeof sound !== 'number' : JSON.stringify(value) !== JSON.stringify(sound);
  const inside = isContainer(sound) ? keysToSpoil(sound).flatMap((key) => spoilingsAt([...at, key], sound[key])) : [];
  return [...oddValues.filter(isOdd).map((value) => ({ at, value })), ...inside];
}

/** Null, a number and an empty list in the place of each field and row of `data`; a list's first row stands for all. */
export const spoilingsOf = (response: unknown): Spoiling[] =>
  spoilingsAt(['data'], isContainer(response) ? response['data'] : undefined);

/** A copy with the value in its place. What has no such place stays as it is. */
function replaced(sound: unknown, [key, ...rest]: string[], value: unknown): unknown {
  if (key === undefined) return value;
  if (!isContainer(sound) || (rest.length > 0 && !(key in sound))) return sound;
  return Object.assign(Array.isArray(sound) ? [...sound] : { ...sound }, { [key]: replaced(sound[key], rest, value) });
}

/** The response as it goes out: spoilt if the fault says so. */
export const spoilt = (response: unknown, fault: Fault | undefined): unknown =>
  typeof fault === 'object' && 'spoil' in fault ? replaced(response, fault.spoil.at, fault.spoil.value) : response;
