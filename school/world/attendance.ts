import { dateText, datetimeText } from '../../src/lib/dates';
import { eachDay, firstDayOf, lastDayOf, weekdayOf } from '../../src/lib/days';
import type { Situation, Slice, World } from '.';
import type { Account } from './accounts';
import { classes, type SchoolClass } from './classes';
import { allPupils, pupilsOf } from './roll';
import { words } from './words';

/** What staff may set. */
export const settableStatuses = [
  'ontime',
  'late',
  'early_leave',
  'late_early_leave',
  'sick_leave',
  'personal_leave',
  'absence',
] as const;
export const attendanceStatuses = [...settableStatuses, 'no_roll_call', 'business_leave'] as const;
export type Status = (typeof attendanceStatuses)[number];

/** A class with the pupils whose attendance is taken. */
export interface Register {
  yearId: string;
  schoolClass: SchoolClass;
  pupils: Account[];
}

declare module '.' {
  interface World {
    registers: Register[];
    /** The statuses that staff have set; `statusOf` knows all others. */
    rollCalls: Map<string, Status>;
    /** "N" for a school that doesn't tell parents when a child left. */
    showLeave: 'Y' | 'N';
  }
  interface Situation {
    /** Made-up classes in the place of the roll's, for attendance alone. */
    registers?: { classes: number; pupilsEach: number };
    showLeave?: 'Y' | 'N';
  }
}

export const slice: Slice<'registers' | 'rollCalls' | 'showLeave'> = {
  registers: ({ registers }, world) =>
    registers
      ? madeUpRegisters(world, registers)
      : world.years.flatMap((year) =>
          year.classes.map((schoolClass) => ({ yearId: year.id, schoolClass, pupils: pupilsOf(world, schoolClass) })),
        ),
  rollCalls: () => new Map(),
  showLeave: (situation) => situation.showLeave ?? 'Y',
};

function madeUpRegisters(world: World, size: NonNullable<Situation['registers']>): Register[] {
  const models = allPupils(world).filter(({ about }) => about === undefined);
  const { id: yearId, grades } = world.year;
  return Array.from({ length: size.classes }, (_, index) => ({
    yearId,
    schoolClass: {
      ...classes.duckling,
      id: String(7001 + index),
      name: words(`${index + 1}班`, `${index + 1}班`, `Class ${index + 1}`),
      grade: grades[Math.floor((index * grades.length) / size.classes)]!,
    },
    pupils: Array.from({ length: size.pupilsEach }, (_, place) => {
      const number = index * size.pupilsEach + place;
      return { ...models[number % models.length]!, id: String(10_001 + number) };
    }),
  }));
}

/** Weekdays up to today; the day on which the school opened is one in any case, so that there is something to see. */
function isSchoolDay(world: World, date: string): boolean {
  if (date === dateText(world.openedAt)) return true;
  return date >= world.lastYear.start && date <= dateText(world.now()) && ![0, 6].includes(weekdayOf(date));
}

const schoolDaysOf = (world: World, month: string): string[] =>
  eachDay(firstDayOf(month), lastDayOf(month)).filter((date) => isSchoolDay(world, date));

/** How each of lokyi's months begins: with a day of every kind. */
const eventfulMonth: Status[] = [
  'late',
  'sick_leave',
  'early_leave',
  'business_leave',
  'personal_leave',
  'no_roll_call',
  'late_early_leave',
  'absence',
];

/** What befalls 9 of 37 pupils on any day. */
const exceptions: Status[] = [
  'late',
  'sick_leave',
  'early_leave',
  'late',
  'business_leave',
  'personal_leave',
  'sick_leave',
  'late_early_leave',
  'absence',
];

const keyOf = (pupil: Account, date: string) => `${date} ${pupil.id}`;

export const setStatus = (world: World, pupil: Account, date: string, status: Status): void =>
  void world.rollCalls.set(keyOf(pupil, date), status);

export const clearStatus = (world: World, pupil: Account, date: string): void =>
  void world.rollCalls.delete(keyOf(pupil, date));

export function statusOf(world: World, pupil: Account, date: string): Status {
  const set = world.rollCalls.get(keyOf(pupil, date));
  if (set) return set;
  if (!isSchoolDay(world, date)) return 'no_roll_call';
  if (pupil.login === 'lokyi') return eventfulMonth[schoolDaysOf(world, date).indexOf(date)] ?? 'ontime';
  // The penguins' teacher hasn't finished today's roll call.
  const isAwaited = pupil.inClass === 'penguin' && date === dateText(world.openedAt) && Number(pupil.id) % 3 === 0;
  return isAwaited
    ? 'no_roll_call'
    : (exceptions[(Number(pupil.id) * 10 + Number(date.slice(8)) * 7) % 37] ?? 'ontime');
}

/** What the gate records on a day of each status: code and time. Without a roll call it has only seen the child go. */
const gateEvents: Record<Status, [status: string, time: string | null][]> = {
  ontime: [
    ['ON_TIME', '08:42'],
    ['LEAVE', '16:05'],
  ],
  late: [
    ['LATE', '09:25'],
    ['LEAVE', '16:02'],
  ],
  early_leave: [
    ['ON_TIME', '08:47'],
    ['LE', '13:30'],
  ],
  late_early_leave: [
    ['LATE', '09:40'],
    ['LE', '14:15'],
  ],
  sick_leave: [['SL', null]],
  personal_leave: [['CL', null]],
  absence: [['ABSENCE', null]],
  business_leave: [['OUT', null]],
  no_roll_call: [['LEAVE', '16:10']],
};

/** A pupil's month as the parent gets it, with an event of another type among the rows. Today's departure is still to come. */
export function eventsOf(world: World, pupil: Account, month: string) {
  const now = datetimeText(world.now());
  const attended = schoolDaysOf(world, month).flatMap((start) =>
    gateEvents[statusOf(world, pupil, start)]
      .filter(([, time], index) => index === 0 || `${start} ${time}` <= now)
      .map(([status, time]) => ({ event_type: 'attend', start, status, time })),
  );
  return [...attended, { event_type: 'calendar', start: lastDayOf(month), status: '', time: null }];
}
