import type { Translated } from '../../lib/languages';

const earlyWithSaturday = {
  zh: '「群組通訊」開放時間為逢星期一至五上午七時至下午五時十五分，星期六為上午八時至中午十二時。',
  cn: '「群组通讯」开放时间为逢星期一至五上午七时至下午五时十五分，星期六为上午八时至中午十二时。',
  english:
    'The "Group Messaging" is open from 7:00 a.m. to 5:15 p.m. Monday through Friday and from 8:00 a.m. to 12:00 p.m. on Saturdays.',
};

const lateWithSaturday = {
  zh: '「群組通訊」開放時間為逢星期一至五上午八時至下午六時，星期六為上午八時至下午一時。',
  cn: '「群组通讯」开放时间为逢星期一至五上午八时至下午六时，星期六为上午八时至下午一时。',
  english:
    'The "Group Messaging" is open from 8:00 a.m. to 6:00 p.m. Monday through Friday and from 8:00 a.m. to 1:00 p.m. on Saturdays.',
};

const weekdaysTillSix = {
  zh: '「群組通訊」開放時間為逢星期一至五上午八時至下午六時。',
  cn: '「群组通讯」开放时间为逢星期一至五上午八时至下午六时。',
  english: 'The "Group Messaging" is open from 8:00 a.m. to 6:00 p.m. Monday through Friday.',
};

const weekdaysTillHalfPastFive = {
  zh: '「群組通訊」開放時間為逢星期一至五上午八時三十分至下午五時三十分。',
  cn: '「群组通讯」开放时间为逢星期一至五上午八时三十分时至下午五时三十分。',
  english: 'The "Group Messaging" is open from 8:30 a.m. to 5:30 p.m. Monday through Friday.',
};

const weekdaysTillFive = {
  zh: '「群組通訊」開放時間為逢星期一至五上午八時三十分至下午五時。',
  cn: '「群组通讯」开放时间为逢星期一至五上午八时三十分时至下午五时。',
  english: 'The "Group Messaging" is open from 8:30 a.m. to 5:00 p.m. Monday through Friday.',
};

/** What the schools say of their hours, by `school_id`. For 425 and 99958870 it differs from the hours that count. */
export const serviceHourTexts: Record<string, Translated> & { serviceHour_default: Translated } = {
  serviceHour_default: earlyWithSaturday,
  serviceHour_13965710: earlyWithSaturday,
  serviceHour_99958696: earlyWithSaturday,
  serviceHour_99958760: earlyWithSaturday,
  serviceHour_54575485: earlyWithSaturday,
  serviceHour_425: earlyWithSaturday,
  serviceHour_170: lateWithSaturday,
  serviceHour_169: lateWithSaturday,
  serviceHour_99958686: weekdaysTillSix,
  serviceHour_305: weekdaysTillSix,
  serviceHour_99958870: weekdaysTillHalfPastFive,
  serviceHour_71748592: weekdaysTillFive,
};
