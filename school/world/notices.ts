import { dateText } from '../../src/lib/dates';
import type { World } from '.';
import type { Account } from './accounts';
import type { ClassName } from './classes';
import { type Language, type Words, words } from './words';

export type SignResult = 'unread' | 'unsign' | 'signed' | 'expiry';

/** A notice as a test or a situation writes it: everything but the title has a usual value. */
export interface NoticeSeed {
  title: Words;
  category?: keyof typeof categories;
  /** Days since it was published. */
  daysAgo?: number;
  /** Days until it can no longer be signed; no deadline when absent. */
  endsIn?: number;
  /** How it stands with the families that have not opened it in this school. */
  state?: SignResult;
  /** The classes that get it, and all of the school when absent. */
  for?: ClassName[];
  attachments?: boolean;
  questions?: boolean;
  fee?: 'unpaid' | 'paid';
}

export interface Notice extends NoticeSeed {
  id: string;
  /** How it stands with each member who has opened it here, by member id. */
  states: Map<string, SignResult>;
}

export const categories = {
  activity: words('活動', '活动', 'Activities'),
  health: words('健康', '健康', 'Health'),
  general: words('一般事務', '一般事务', 'General'),
};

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
    state: 'expiry',
  },
];

export const makeNotices = (seeds: NoticeSeed[]): Notice[] =>
  seeds.map((seed, index) => ({ ...seed, id: String(4001 + index), states: new Map() }));

const day = (world: World, offset: number) => {
  const date = world.now();
  date.setDate(date.getDate() + offset);
  return dateText(date);
};

/** The notices that a member gets, the newest first. Staff get those of all classes. */
export function noticesOf(world: World, account: Account): Notice[] {
  return world.notices
    .filter((notice) => !notice.for || !account.inClass || notice.for.includes(account.inClass))
    .toSorted((one, other) => (one.daysAgo ?? 0) - (other.daysAgo ?? 0));
}

export const stateFor = (notice: Notice, account: Account): SignResult =>
  notice.states.get(account.id) ?? notice.state ?? 'unread';

/** A row of the notice list. */
export function noticeSummary(world: World, notice: Notice, account: Account, lang: Language) {
  return {
    notice_id: notice.id,
    title: notice.title[lang],
    publish_date: day(world, -(notice.daysAgo ?? 0)),
    end_date: notice.endsIn === undefined ? null : day(world, notice.endsIn),
    sign_result: stateFor(notice, account),
    cat_name: categories[notice.category ?? 'general'][lang],
    attach_status: notice.attachments ? 'Y' : 'N',
    vote_status: notice.questions ? 'Y' : 'N',
    reply_status: 'N',
    is_select_payment: notice.fee ? 'Y' : null,
    payment_status: notice.fee === 'paid' ? 'SUCCESS' : notice.fee ? 'PENDING' : null,
    is_new: (notice.daysAgo ?? 0) < 3 ? 'Y' : 'N',
  };
}
