import type { Slice } from '.';

/** The library names things in one way, whatever the app's language. */
export const bookCategories = [
  { id: 11, name: '故事 Stories' },
  { id: 12, name: '自然 Nature' },
  { id: 13, name: '兒歌 Songs' },
  { id: 14, name: '生活 Daily life' },
];

export const bookMedia = [
  { id: 1, name: '書籍 Book' },
  { id: 2, name: '光碟 CD' },
];

export interface Book {
  id: number;
  groupId: number;
  title: string;
  category: (typeof bookCategories)[number];
  medium: (typeof bookMedia)[number];
  onLoan: boolean;
  /** A login name. */
  reservedBy: string | undefined;
}

declare module '.' {
  interface World {
    books: Book[];
    /** How many books a member may have reserved at one time. */
    bookQuota: number;
  }
  interface Situation {
    /** So many of the usual 60. */
    books?: number;
    bookQuota?: number;
  }
}

/** Four series take turns, one of each category; each has three volumes. */
const series = `小熊找朋友 Little Bear Finds a Friend, 池塘裏的青蛙 Frogs in the Pond, 月光搖籃曲 Moonlight Lullabies,
  我會刷牙 I Can Brush My Teeth, 勇敢的小火車 The Brave Little Train, 種子的旅行 A Seed's Journey, 拍拍手 Clap Your Hands,
  第一天上學 My First Day at School, 貓咪的雨傘 The Cat's Umbrella, 蝴蝶長大了 A Butterfly Grows Up,
  數字歌 Counting Songs, 一起去街市 Off to the Market, 會飛的饅頭 The Flying Bun, 海底世界 Under the Sea,
  動物大合唱 The Animals' Choir, 過馬路 Crossing the Road, 外婆的花園 Granny's Garden, 四季 The Four Seasons,
  新年歌 Songs for the New Year, 收拾玩具 Tidying Up`.split(/,\s*/);

export const slice: Slice<'books' | 'bookQuota'> = {
  books: (situation) =>
    Array.from({ length: situation.books ?? 60 }, (_, index) => {
      const group = index % series.length;
      return {
        id: 6001 + index,
        groupId: 801 + group,
        title: `${series[group]} (${Math.floor(index / series.length) + 1})`,
        category: bookCategories[group % 4]!,
        medium: bookMedia[group % 4 === 2 ? 1 : 0]!,
        onLoan: index % 7 === 2 || index % 7 === 5,
        reservedBy: index === 1 ? 'lokyi' : index % 7 === 3 || index % 7 === 5 ? `pupil${2201 + index}` : undefined,
      };
    }),
  bookQuota: (situation) => situation.bookQuota ?? 3,
};
