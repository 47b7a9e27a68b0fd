/*
 * Keeps the school's calendar as seeds without a year and gives out one month of it in one
 * language. The slice puts the situation's seeds, or the usual ones, into `world.calendar`.
 * `eventsOf` has `eventRecord` date each seed within the current school year and then keeps those
 * that overlap the month. Dates are compared as text, which works because all have the form
 * "2025-09-01".
 */
import { addDays, firstDayOf, lastDayOf } from '../../src/lib/days';
import type { Slice, World } from '.';
import { type Language, type Words, words } from './words';

export interface EventSeed {
  /** Its first day in this school year, as "12-22". */
  on: string;
  title: Words;
  /**
   * Counts the first day, so the default of 1 makes `end` equal to `start`.
   */
  days?: number;
  /** An activity when absent. A "note" is neither that nor a holiday; the app lists no "meeting". */
  kind?: 'holiday' | 'note' | 'meeting';
  remark?: Words;
}

declare module '.' {
  interface World {
    calendar: EventSeed[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    calendar?: EventSeed[];
  }
}

export const slice: Slice<'calendar'> = {
  // A copy, so that adding to one world's list leaves `usualEvents` as it is for the next.
  calendar: (situation) => [...(situation.calendar ?? usualEvents)],
};

const bringWater = words('請帶水壺及帽子。', '请带水壶及帽子。', 'Please bring a water bottle and a hat.');
const welcome = words(
  '上午九時開始，歡迎家長出席。',
  '上午九时开始，欢迎家长出席。',
  'From 9 am. Parents are welcome.',
);

/**
 * In the order of the school year, which `eventsOf` keeps, as it doesn't sort. Twelve days from
 * 12-22 last until 01-02, so those holidays appear in December and in January.
 */
const usualEvents: EventSeed[] = [
  { on: '09-01', title: words('開學日', '开学日', 'First day of school'), remark: welcome },
  { on: '09-19', title: words('親子燈籠工作坊', '亲子灯笼工作坊', 'Lantern workshop') },
  { on: '10-01', title: words('國慶日', '国庆日', 'National Day'), kind: 'holiday' },
  { on: '10-24', title: words('秋季旅行', '秋季旅行', 'Autumn outing'), remark: bringWater },
  { on: '11-07', title: words('教師發展日', '教师发展日', 'Staff development day'), kind: 'holiday' },
  { on: '11-21', title: words('運動會', '运动会', 'Sports day'), remark: bringWater },
  { on: '12-05', title: words('參觀消防局', '参观消防局', 'Visit to the fire station') },
  { on: '12-19', title: words('聖誕聯歡會', '圣诞联欢会', 'Christmas party'), remark: welcome },
  { on: '12-22', days: 12, title: words('聖誕及新年假期', '圣诞及新年假期', 'Christmas holidays'), kind: 'holiday' },
  { on: '01-08', title: words('教職員會議', '教职员会议', 'Staff meeting'), kind: 'meeting' },
  { on: '01-14', title: words('生日會', '生日会', 'Birthday party') },
  { on: '01-16', title: words('上學期完結', '上学期结束', 'End of the first term'), kind: 'note' },
  { on: '01-23', title: words('家長日', '家长日', "Parents' day"), remark: welcome },
  { on: '01-30', days: 3, title: words('學期休假', '学期休假', 'Term break'), kind: 'holiday' },
  { on: '02-13', title: words('新春活動日', '新春活动日', 'Spring festival fair') },
  { on: '03-13', title: words('參觀農場', '参观农场', 'Farm visit'), remark: bringWater },
  { on: '04-01', days: 7, title: words('春假', '春假', 'Spring holidays'), kind: 'holiday' },
  { on: '05-01', title: words('勞動節', '劳动节', 'Labour Day'), kind: 'holiday' },
  { on: '06-26', title: words('畢業典禮', '毕业典礼', 'Graduation'), remark: welcome },
  { on: '07-15', days: 48, title: words('暑假', '暑假', 'Summer holidays'), kind: 'holiday' },
];

function eventRecord(world: World, { on, title, days = 1, kind, remark }: EventSeed, lang: Language) {
  const { start: first, end: last } = world.year;
  // In a year from 2025-09-01 to 2026-08-31, "12-22" is not before "09-01" and falls in 2025,
  // while "01-08" falls in 2026. Month and day need two digits each for this.
  const start = `${(on >= first.slice(5) ? first : last).slice(0, 4)}-${on}`;
  // A note has no `is_holiday` at all, rather than "N"; its `event_type` is that of holidays and
  // activities.
  return {
    start,
    end: addDays(start, days - 1),
    days: String(days),
    event_type: kind === 'meeting' ? 'meetings' : 'holidays',
    ...(kind !== 'note' && { is_holiday: kind === 'holiday' ? 'Y' : 'N' }),
    title: title[lang],
    remark: remark?.[lang] ?? null,
  };
}

/** The events that touch a month, "202603". */
export const eventsOf = (world: World, month: string, lang: Language) =>
  world.calendar
    .map((seed) => eventRecord(world, seed, lang))
    .filter(({ start, end }) => start <= lastDayOf(month) && end >= firstDayOf(month));
