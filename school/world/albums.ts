import type { Situation, Slice, World } from '.';
import type { Account } from './accounts';
import { classes, lastYearsClasses } from './classes';
import { accountNamed, classOf, studentId } from './roll';
import { type Words, words } from './words';

export const levels = ['school', 'grade', 'class', 'student'] as const;
export type Level = (typeof levels)[number];

export interface Photo {
  id: string;
  /** As the school shows it; may be empty. */
  title: string;
  /** The last segment of its urls. */
  fileName: string;
  /** What staff have uploaded; the others are drawn. */
  upload?: { type: string; bytes: Buffer };
  /** Its files are answered with 404. */
  lost?: boolean;
}

export interface Album {
  id: string;
  name: Words;
  level: Level;
  /** The id of its year, grade or class, or its pupil's `student_id`. */
  owner: string;
  created: Date | null;
  downloadable: boolean;
  published: boolean;
  photos: Photo[];
  cover: Photo | undefined;
}

export interface AlbumSeed {
  name: Words;
  /** How many, or the file name of each. */
  photos: number | string[];
  /** The whole school of this year when absent. A pupil is named by login. */
  of?: 'last year' | [level: Exclude<Level, 'school'>, owner: string];
  /** Null for an album without date and cover. */
  daysAgo?: number | null;
  readOnly?: boolean;
  unpublished?: boolean;
}

declare module '.' {
  interface World {
    /** The newest first. */
    albums: Album[];
    /** For the albums and photos that staff add. */
    nextAlbumId: () => string;
  }
  interface Situation {
    albums?: AlbumSeed[];
  }
  interface SituationNames {
    albums: keyof typeof situations;
  }
}

const { butterfly, duckling, dolphin } = classes;

const sportsDay = words('親子運動會', '亲子运动会', 'Sports Day');

const usualAlbums: AlbumSeed[] = [
  {
    name: words('美勞時間', '美劳时间', 'Art Time'),
    of: ['class', butterfly.id],
    photos: ['finger painting.jpg', '我們的畫 1.jpg', 'clay.day2.jpg', 'paper boats.jpg', 'scan'],
    daysAgo: 0,
  },
  {
    name: words('新年聯歡（未發佈）', '新年联欢（未发布）', 'New Year Party (draft)'),
    photos: 4,
    daysAgo: 2,
    unpublished: true,
  },
  { name: words('樂怡的作品', '乐怡的作品', "Lok Yi's Work"), of: ['student', 'lokyi'], photos: 3, daysAgo: 9 },
  { name: words('聖誕表演', '圣诞表演', 'Christmas Show'), photos: 12, daysAgo: 26, readOnly: true },
  {
    name: words('小鴨班生日會', '小鸭班生日会', 'Duckling Birthdays'),
    of: ['class', duckling.id],
    photos: 7,
    daysAgo: 30,
  },
  { name: words('參觀農場', '参观农场', 'Farm Visit'), of: ['grade', butterfly.grade.id], photos: 32, daysAgo: 55 },
  { name: sportsDay, photos: 120, daysAgo: 80 },
  { name: words('海豚班小園圃', '海豚班小园圃', 'Dolphin Garden'), of: ['class', dolphin.id], photos: 6, daysAgo: 95 },
  { name: words('圖書角', '图书角', 'Reading Corner'), of: ['class', butterfly.id], photos: 0, daysAgo: 110 },
  { name: words('畢業禮', '毕业礼', 'Graduation Day'), of: 'last year', photos: 18, daysAgo: 380 },
  {
    name: words('第一天上學', '第一天上学', 'First Day'),
    of: ['class', lastYearsClasses.duckling.id],
    photos: 8,
    daysAgo: 420,
  },
  { name: words('校園一角', '校园一角', 'Around the School'), of: 'last year', photos: 2, daysAgo: null },
];

function makeAlbum(seed: AlbumSeed, index: number, world: World): Album {
  const { name, of, daysAgo = 1 } = seed;
  const [level, owner] = Array.isArray(of) ? of : (['school', (of ? world.lastYear : world.year).id] as const);
  const id = 601 + index;
  const fileNames =
    typeof seed.photos === 'number' ? Array.from({ length: seed.photos }, (_, at) => `IMG_${at + 1}.jpg`) : seed.photos;
  const photos = fileNames.map((fileName, at) => ({
    id: String(id * 10_000 + at + 1),
    fileName,
    title: fileName.includes('.') ? fileName.replace(/\.\w+$/, '') : '',
  }));
  return {
    id: String(id),
    name,
    level,
    owner: level === 'student' ? studentId(accountNamed(world, owner)) : owner,
    created: daysAgo === null ? null : new Date(world.openedAt.getTime() - daysAgo * 86_400_000),
    downloadable: !seed.readOnly,
    published: !seed.unpublished,
    photos,
    cover: daysAgo === null ? undefined : photos[0],
  };
}

export const slice: Slice<'albums' | 'nextAlbumId'> = {
  albums: ({ albums = usualAlbums }, world) => albums.map((seed, index) => makeAlbum(seed, index, world)),
  nextAlbumId() {
    let last = 9000;
    return () => String(++last);
  },
};

/** Families get the published albums of their child's school, grade and class in either year, and the child's own. */
export function maySee(world: World, account: Account, album: Album): boolean {
  if (account.kind !== 'STUDENT') return true;
  const own = world.years.flatMap((year) => classOf(world, account, year) ?? []);
  const owners: Record<Level, string[]> = {
    school: world.years.map(({ id }) => id),
    grade: own.map(({ grade }) => grade.id),
    class: own.map(({ id }) => id),
    student: [studentId(account)],
  };
  return album.published && owners[album.level].includes(album.owner);
}

export const situations = {
  'album of 20 photos': { albums: [{ name: sportsDay, photos: 20 }] },
  'album of 1000 photos': { albums: [{ name: sportsDay, photos: 1000 }] },
} satisfies Record<string, Situation>;
