import { randomBytes } from 'node:crypto';
import { extname } from 'node:path';
import type { Slice, World } from '.';

/** What a back end may do in several ways, each of them right. The usual school has the first way of each. */
export const ways = {
  /** The photos of a notice's answers, before it is signed. */
  answerPhotos: ['listed', 'listed late', 'unlisted'],
  /** A page of a class chat without messages: that of a new group, and the one behind the last. */
  emptyChatPage: ['empty', 'null', 'refused'],
  chatIds: ['unique', 'unique in their group'],
  /** An empty page of any other list. */
  emptyPage: ['no rows', 'null for rows', 'an empty list for the page'],
  /** But `result` is always a number. */
  numbers: ['as numbers', 'as texts'],
  noLastDay: ['null', 'empty', 'noughts'],
  /** What people have typed, when it comes back. A temperature stays as it is. */
  typedTexts: ['as sent', 'tidied'],
  /** The address that waits for its mailed code. */
  newAddress: ['noted once verified', 'noted at once'],
  signOut: ['ends all of the phone', 'ends one token'],
  replacedPicture: ['gets a new url', 'keeps its url'],
  photoNames: ['kept', 'made anew', 'made anew, or empty'],
  /** Of one child on one day. */
  temperatures: ['the first stands', 'all are kept'],
  /** What holds already: a favourite, a pupil's status, that there are no faces. */
  repetition: ['accepted', 'refused'],
  /** The status of a child whose faces are removed. */
  faceStatus: ['stays', 'goes with the faces'],
  /** Only the storm plays these two. */
  lists: ['up to date', 'late'],
  payments: ['booked at once', 'booked late'],
} as const;

type Ways = typeof ways;
export type Habits = { [Name in keyof Ways]: Ways[Name][number] };

/** One way of each. */
export const chooseHabits = (choose: (ways: readonly string[]) => string | undefined): Habits =>
  Object.fromEntries(Object.entries(ways).map(([name, all]) => [name, choose(all)])) as Habits;

/** As far from the usual ones as a back end may be. */
export const contraryHabits: Habits = {
  ...chooseHabits((all) => all.at(-1)),
  lists: 'up to date',
  payments: 'booked at once',
};

declare module '.' {
  interface World {
    habits: Habits;
    /** What a send has yet to bring about, and when. */
    pending: { at: number; step: () => void }[];
  }
}

export const slice: Slice<'habits' | 'pending'> = {
  habits: () => chooseHabits(([first]) => first),
  pending: () => [],
};

function after(world: World, delay: number, step: () => void): void {
  if (delay === 0) step();
  else world.pending.push({ at: world.now().getTime() + delay, step });
}

/** How late the lists may be, in milliseconds. */
export const lateness = 2_000;

/** Brings about what was sent, so that the lists show it at once or a little later. */
export const store = (world: World, step: () => void): void =>
  after(world, world.habits.lists === 'late' ? lateness : 0, step);

/** Lets a notice know of its order and the payment: at once, or two minutes later. */
export const book = (world: World, step: () => void): void =>
  after(world, world.habits.payments === 'booked late' ? 120_000 : 0, step);

/** Does what is due by now, or so many milliseconds from now. */
export function catchUp(world: World, ahead = 0): void {
  const now = world.now().getTime() + ahead;
  const due = world.pending.filter(({ at }) => at <= now);
  world.pending = world.pending.filter((one) => !due.includes(one));
  due.forEach(({ step }) => step());
}

const tidied = (text: string): string => text.trim().replace(/\r?\n/g, '\r\n');

const isTyped = (field: string): boolean => /^(remark|msg|title|user_answer.*)$/.test(field);

/** The fields of a form as the back end keeps them. */
export const keptFields = ({ habits }: World, fields: [string, string][]): [string, string][] =>
  habits.typedTexts === 'as sent'
    ? fields
    : fields.map(([name, value]) => [name, isTyped(name) ? tidied(value) : value]);

/** What stands for the last day of a notice that has none. */
export const noLastDay = ({ habits }: World): string | null =>
  ({ null: null, empty: '', noughts: '0000-00-00' })[habits.noLastDay];

/** A picture's version stands in its url. */
export const nextVersion = ({ habits }: World, replaced?: { version: number }): number =>
  replaced && habits.replacedPicture === 'keeps its url' ? replaced.version : (replaced?.version ?? 0) + 1;

/** What becomes of the name under which a photo was sent. */
export const photoName = ({ habits }: World, name: string): string =>
  habits.photoNames === 'kept' ? name : randomBytes(8).toString('hex') + extname(name);

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

function asTexts(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  if (Array.isArray(value)) return value.map(asTexts);
  return isRecord(value) ? Object.fromEntries(Object.entries(value).map(([key, one]) => [key, asTexts(one)])) : value;
}

/** A response in the words of this back end. */
export function inOwnWords<Response extends { data?: unknown }>({ habits }: World, response: Response): Response {
  let { data } = response;
  if (isRecord(data) && Array.isArray(data['rows']) && data['rows'].length === 0) {
    if (habits.emptyPage === 'null for rows') data = { ...data, rows: null };
    if (habits.emptyPage === 'an empty list for the page') data = [];
  }
  return { ...response, data: habits.numbers === 'as texts' ? asTexts(data) : data };
}
