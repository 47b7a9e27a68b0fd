import type { Slice } from '.';
import { type Words, words } from './words';

/** Grades and classes belong to one school year: next year's have other ids. */
export interface Grade {
  id: string;
  name: Words;
  type: string;
  typeId: string;
}

export interface ClassType {
  code: string;
  name: Words;
}

export interface SchoolClass {
  id: string;
  name: Words;
  grade: Grade;
  type: ClassType;
  /** For a class of last year: the class that its pupils are in now. */
  movedUpTo?: SchoolClass;
}

export interface Year {
  id: string;
  name: Words;
  /** Dates as "2025-09-01". */
  start: string;
  end: string;
  status: 'CURRENT' | 'PAST';
  grades: Grade[];
  classes: SchoolClass[];
}

const grade = (id: string, name: Words, typeId: string): Grade => ({ id, name, type: name.english, typeId });

const k1 = grade('31', words('幼兒班', '幼儿班', 'K1'), '303');
const k2 = grade('32', words('低班', '低班', 'K2'), '304');
const k3 = grade('33', words('高班', '高班', 'K3'), '305');

const wholeDay = { code: 'FULL', name: words('全日班', '全日班', 'Whole Day') };
const morning = { code: 'AM', name: words('上午班', '上午班', 'AM') };
const afternoon = { code: 'PM', name: words('下午班', '下午班', 'PM') };

/** This year's classes. The whales have no pupils yet. */
export const classes = {
  duckling: { id: '511', name: words('小鴨班', '小鸭班', 'Duckling Class'), grade: k1, type: wholeDay },
  bunny: { id: '512', name: words('白兔班', '白兔班', 'Bunny Class'), grade: k1, type: morning },
  butterfly: { id: '521', name: words('蝴蝶班', '蝴蝶班', 'Butterfly Class'), grade: k2, type: wholeDay },
  ladybird: { id: '522', name: words('瓢蟲班', '瓢虫班', 'Ladybird Class'), grade: k2, type: afternoon },
  dolphin: { id: '531', name: words('海豚班', '海豚班', 'Dolphin Class'), grade: k3, type: wholeDay },
  penguin: { id: '532', name: words('企鵝班', '企鹅班', 'Penguin Class'), grade: k3, type: afternoon },
  whale: { id: '533', name: words('鯨魚班', '鲸鱼班', 'Whale Class'), grade: k3, type: morning },
} satisfies Record<string, SchoolClass>;

export type ClassName = keyof typeof classes;

const lastK1 = { ...k1, id: '21' };
const lastK2 = { ...k2, id: '22' };

/** Last year the school had no K3 yet, so all its pupils are still here. */
export const lastYearsClasses = {
  duckling: { ...classes.duckling, id: '411', grade: lastK1, movedUpTo: classes.butterfly },
  bunny: { ...classes.bunny, id: '412', grade: lastK1, movedUpTo: classes.ladybird },
  butterfly: { ...classes.butterfly, id: '421', grade: lastK2, movedUpTo: classes.dolphin },
  ladybird: { ...classes.ladybird, id: '422', grade: lastK2, movedUpTo: classes.penguin },
} satisfies Record<string, SchoolClass>;

declare module '.' {
  interface World {
    /** The school year around the day on which the school opened: September to August. */
    year: Year;
    lastYear: Year;
    /** Both, in the order in which the back end lists them: the current one first. */
    years: Year[];
  }
}

export const slice: Slice<'year' | 'lastYear' | 'years'> = {
  year: (_, { openedAt }) => schoolYear(startOfYear(openedAt), 'CURRENT', Object.values(classes)),
  lastYear: (_, { openedAt }) => schoolYear(startOfYear(openedAt) - 1, 'PAST', Object.values(lastYearsClasses)),
  years: (_, world) => [world.year, world.lastYear],
};

const startOfYear = (day: Date) => day.getFullYear() - (day.getMonth() < 8 ? 1 : 0);

function schoolYear(start: number, status: Year['status'], itsClasses: SchoolClass[]): Year {
  const name = `${start}-${start + 1}`;
  return {
    id: String(start),
    name: words(`${name}年度`, `${name}年度`, name),
    start: `${start}-09-01`,
    end: `${start + 1}-08-31`,
    status,
    grades: [...new Set(itsClasses.map((one) => one.grade))],
    classes: itsClasses,
  };
}
