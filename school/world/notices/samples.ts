/*
 * Holds short notice seeds without bodies, leaning on shorthand that other code expands:
 * questions: true becomes the two usual questions, and attachments: true becomes one timetable.
 * Several titles recur in the fuller samples with other details, so a change here does not reach
 * those.
 */
import { words } from '../words';
import type { NoticeSeed } from './seed';

export const baseNotices: NoticeSeed[] = [
  {
    title: words('親子同樂日：邀請你一起來', '亲子同乐日：邀请你一起来', 'Family Fun Day: come and join us'),
    category: 'activity',
    daysAgo: 1,
    endsIn: 12,
    questions: true,
  },
  {
    title: words('蝴蝶班參觀農莊', '蝴蝶班参观农庄', 'Butterfly Class visits the farm'),
    category: 'activity',
    daysAgo: 2,
    endsIn: 7,
    state: 'unsign',
    for: ['butterfly'],
    fee: 'unpaid',
  },
  {
    title: words('流感疫苗接種安排', '流感疫苗接种安排', 'Flu vaccination at school'),
    category: 'health',
    daysAgo: 5,
    endsIn: 20,
    state: 'unsign',
    attachments: true,
  },
  {
    title: words('冬季校服及毛衣', '冬季校服及毛衣', 'Winter uniform and sweaters'),
    daysAgo: 20,
    state: 'signed',
  },
  {
    title: words('圖書館故事時間', '图书馆故事时间', 'Story time in the library'),
    category: 'activity',
    daysAgo: 30,
    endsIn: -16,
  },
];
