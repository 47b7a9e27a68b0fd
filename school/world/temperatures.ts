import { dateText } from '../../src/lib/dates';
import { addDays } from '../../src/lib/days';
import type { Slice, World } from '.';

export interface Temperature {
  /** The member's login name. */
  member: string;
  date: string;
  /** Empty where a leave request declared none. */
  value: string | null;
  quickTest: string | null;
}

declare module '.' {
  interface World {
    temperatures: Temperature[];
  }
  interface Situation {
    temperatures?: Temperature[];
  }
}

export const slice: Slice<'temperatures'> = {
  temperatures: (situation, world) => [...(situation.temperatures ?? usualTemperatures(world))],
};

function usualTemperatures(world: World): Temperature[] {
  const daysAgo = (days: number) => addDays(dateText(world.openedAt), -days);
  const rows: [date: string, value: string | null, quickTest: string | null][] = [
    [daysAgo(1), '36.6', 'NA'],
    [daysAgo(2), '36.8', 'N'],
    [daysAgo(5), '37.1', ''],
    [daysAgo(12), '38.4', 'P'],
    [daysAgo(27), '36.4', 'NA'],
    [daysAgo(30), '36.7', 'NA'],
    // The temperature screen shows none of these.
    [daysAgo(6), '', 'NA'],
    [daysAgo(7), null, 'N'],
    [daysAgo(8), '36.9', null],
    [daysAgo(9), '36.5', 'INVALID'],
    [addDays(world.year.start, -40), '36.3', 'NA'],
  ];
  return rows.map(([date, value, quickTest]) => ({ member: 'lokyi', date, value, quickTest }));
}

/** Usually one declaration a day: an empty one gives way to the next, a real one stays. */
export function declareTemperature({ temperatures, habits }: World, declared: Temperature): void {
  const index = temperatures.findIndex(({ member, date }) => member === declared.member && date === declared.date);
  if (index < 0 || habits.temperatures === 'all are kept') temperatures.push(declared);
  else if (!temperatures[index]!.value) temperatures[index] = declared;
}
