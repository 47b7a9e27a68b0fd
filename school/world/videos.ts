import { dateText } from '../../src/lib/dates';
import type { Slice, World } from '.';
import type { Year } from './classes';
import { nameOf, pupilsOf } from './roll';
import { type Words, words } from './words';

export type VideoKind = 'youtube' | 'file' | 'link';

export interface SchoolVideo {
  id: number;
  title: Words;
  kind: VideoKind;
  /** On the shelf. */
  picture: string;
  created: string;
  yearId: string;
  level: 'school' | 'grade' | 'class' | 'student';
  /** The id of the year, grade, class or member that it is shared with. */
  sharedWith: string;
}

declare module '.' {
  interface World {
    /** The newest first. */
    videos: SchoolVideo[];
  }
  interface Situation {
    /** So many for the whole school in this year, in place of the usual ones. */
    videos?: number;
  }
}

export const slice: Slice<'videos'> = {
  videos(situation, world) {
    const shares =
      situation.videos === undefined
        ? world.years.flatMap((year) => usualShares(world, year))
        : times(situation.videos, { year: world.year, level: 'school', sharedWith: world.year.id });
    return shares
      .map((share, index) => makeVideo(share, index, world))
      .sort((one, other) => other.created.localeCompare(one.created));
  },
};

/** A YouTube id has 11 characters. */
export const youtubeId = (video: SchoolVideo) => `maple${String(video.id).padStart(6, '0')}`;

type Share = Pick<SchoolVideo, 'level' | 'sharedWith'> & { year: Year; name?: Words };

/** `age` is a video's place among those of its share, from 0 for the newest to below 1. */
const times = (length: number, share: Share) => Array.from({ length }, (_, at) => ({ ...share, age: at / length }));

/** Of the pupils, those with a sample sign-in and the first two of each class have videos of their own. */
const usualShares = (world: World, year: Year) => [
  ...times(21, { year, level: 'school', sharedWith: year.id }),
  ...year.grades.flatMap(({ id, name }) => times(4, { year, level: 'grade', sharedWith: id, name })),
  ...year.classes.flatMap(({ id, name }) => times(3, { year, level: 'class', sharedWith: id, name })),
  ...year.classes
    .flatMap((one) => pupilsOf(world, one).filter((pupil, place) => place < 2 || pupil.about))
    .flatMap((pupil) => times(1, { year, level: 'student', sharedWith: pupil.id, name: nameOf(pupil) })),
];

const topics: [Words, picture: string][] = [
  [words('熱氣球的故事', '热气球的故事', 'The story of the balloons'), 'balloons.jpg'],
  [words('小廚師做午餐', '小厨师做午餐', 'Little cooks make lunch'), 'lunch.jpg'],
  [words('一起放風箏', '一起放风筝', 'Flying our kites'), 'kite.jpg'],
  [words('郊遊日', '郊游日', 'A day in the country'), 'balloons.jpg'],
  [words('蔬菜歌', '蔬菜歌', 'The vegetable song'), 'lunch.jpg'],
  [words('風從哪裏來？', '风从哪里来？', 'Where does the wind come from?'), 'kite.jpg'],
  [words('早操時間', '早操时间', 'Morning exercises'), 'balloons.jpg'],
];

const kinds = ['youtube', 'file', 'link'] as const;

function makeVideo({ year, name, age, ...share }: Share & { age: number }, index: number, world: World): SchoolVideo {
  const [topic, picture] = topics[index % topics.length]!;
  const start = Date.parse(year.start);
  const end = Math.min(Date.parse(year.end), world.openedAt.getTime());
  const day = dateText(new Date(end - (end - start) * (name ? 0.1 + 0.9 * age - (index % 9) / 100 : age)));
  return {
    ...share,
    id: 9001 + index,
    title: name
      ? words(`${name.zh}：${topic.zh}`, `${name.cn}：${topic.cn}`, `${name.english}: ${topic.english}`)
      : { ...topic },
    kind: kinds[index % kinds.length]!,
    picture,
    created: `${day} 08:${String(59 - (index % 60)).padStart(2, '0')}:00`,
    yearId: year.id,
  };
}
