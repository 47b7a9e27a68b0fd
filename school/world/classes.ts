import { type Words, words } from './words';

export interface Grade {
  id: string;
  name: Words;
  type: string;
  typeId: string;
}

export interface SchoolClass {
  id: string;
  name: Words;
  grade: Grade;
}

const grade = (id: string, name: Words, typeId: string): Grade => ({ id, name, type: name.english, typeId });

const [k1, k2, k3] = [
  grade('31', words('幼兒班', '幼儿班', 'K1'), '303'),
  grade('32', words('低班', '低班', 'K2'), '304'),
  grade('33', words('高班', '高班', 'K3'), '305'),
];

export const classes = {
  duckling: { id: '511', name: words('小鴨班', '小鸭班', 'Duckling Class'), grade: k1 },
  butterfly: { id: '521', name: words('蝴蝶班', '蝴蝶班', 'Butterfly Class'), grade: k2 },
  dolphin: { id: '531', name: words('海豚班', '海豚班', 'Dolphin Class'), grade: k3 },
} satisfies Record<string, SchoolClass>;

export type ClassName = keyof typeof classes;

export const schoolId = '128';
/** Stands behind the "@" of a login where one school has to be told from another. */
export const ownSchoolCode = 'maple';
export const schoolName = words('楓林里幼稚園', '枫林里幼稚园', 'Maple Lane Kindergarten');

/** The features that a school can switch on and off. */
export const features = [
  'instant_messaging',
  'notice',
  'payment_receipts',
  'new_notice_report_t',
  'calendar',
  'attendance',
  'attend_request',
  'attend_img',
  'temperature',
  'rat',
  'attendance_report_t',
  'album',
  'ai_photo_album_p',
  'video',
  'people_list',
  'library',
  'schoolForm',
  'group_communication',
] as const;

export type Switches = Partial<Record<(typeof features)[number], string>>;

export const everyFeature = (state: 'ON' | 'OFF'): Switches =>
  Object.fromEntries(features.map((feature) => [feature, state]));

/** The school year around a day: September to August. */
export function schoolYear(today: Date) {
  const start = today.getFullYear() - (today.getMonth() < 8 ? 1 : 0);
  const name = `${start}-${start + 1}`;
  return {
    id: String(start),
    name: words(`${name}年度`, `${name}年度`, name),
    start: `${start}-09-01`,
    end: `${start + 1}-08-31`,
  };
}
