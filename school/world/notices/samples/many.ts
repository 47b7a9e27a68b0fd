/*
 * Makes any number of notices by arithmetic on their index, without chance, so the same count
 * gives the same list.
 */
import { words } from '../../words';
import type { NoticeSeed, SignResult } from '../seed';

const titles = [
  words('每週通訊', '每周通讯', 'Weekly letter'),
  words('下星期的課堂主題', '下星期的课堂主题', "Next week's topic in class"),
  words('請為孩子預備後備衣物', '请为孩子预备后备衣物', 'Spare clothes, please'),
  words('生日會安排', '生日会安排', 'Birthday party in class'),
  words('圖書歸還提示', '图书归还提示', 'Library books to be returned'),
  words('家長講座：如何陪伴孩子閱讀', '家长讲座：如何陪伴孩子阅读', 'An evening for parents: reading with your child'),
  words('惡劣天氣下的上課安排', '恶劣天气下的上课安排', 'School in bad weather'),
];
const states: SignResult[] = ['signed', 'signed', 'signed', 'unsign', 'signed', 'unread'];

/** Notices in plenty, five a day and of mixed kinds: for measurements. */
export const manyNotices = (count: number): NoticeSeed[] =>
  Array.from({ length: count }, (_, index) => {
    const title = titles[index % titles.length]!;
    // Counts down, so the newest has the highest number: of 20, index 0 gets 20 and index 19 gets
    // 1. It also keeps repeated titles apart.
    const number = count - index;
    // Index 11 is a fees notice, 2 days old, unread, with 12 days left and an unpaid fee, as 11 %
    // 8 is 3 but 11 % 16 is not.
    return {
      title: words(`${title.zh}（${number}）`, `${title.cn}（${number}）`, `${title.english} (${number})`),
      category: (['general', 'activity', 'health', 'fees'] as const)[index % 4],
      daysAgo: Math.floor(index / 5),
      endsIn: index % 3 === 0 ? undefined : 14 - Math.floor(index / 5),
      state: states[index % states.length],
      attachments: index % 5 === 0,
      questions: index % 4 === 1,
      fee: index % 8 === 3 ? (index % 16 === 3 ? 'paid' : 'unpaid') : undefined,
    };
  });
