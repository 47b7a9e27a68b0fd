import { datetimeText } from '../../src/lib/dates';
import type { Slice, World } from '.';
import type { Account } from './accounts';
import { classes, type ClassName } from './classes';
import type { Language } from './words';

/** A message of a class group as a test or a situation writes it. */
export interface ChatSeed {
  inClass: ClassName;
  /** The sender's login name. */
  from: string;
  text: string;
  minutesAgo: number;
}

export interface ChatMessage {
  id: string;
  inClass: ClassName;
  from: Account;
  text: string;
  sentAt: Date;
  /** What goes with the text: recipients, attachments, what it does to an earlier message. */
  payload: Record<string, unknown>;
}

declare module '.' {
  interface World {
    chats: ChatMessage[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    chats?: ChatSeed[];
  }
}

export const slice: Slice<'chats'> = {
  chats: (situation, world) => makeChats(situation.chats ?? baseChats, world.accounts, world.openedAt),
};

const baseChats: ChatSeed[] = [
  { inClass: 'butterfly', from: 'mswong', text: '各位家長早安！今天我們做了紙蝴蝶。', minutesAgo: 4000 },
  { inClass: 'butterfly', from: 'lokyi', text: '謝謝老師，樂怡很喜歡！', minutesAgo: 3950 },
  { inClass: 'butterfly', from: 'mswong', text: '星期五請穿運動服回校。', minutesAgo: 300 },
  { inClass: 'butterfly', from: 'lokyi', text: '收到，謝謝！', minutesAgo: 45 },
  { inClass: 'dolphin', from: 'szelong', text: '請問明天幾點放學？', minutesAgo: 90 },
  { inClass: 'duckling', from: 'msho', text: '小鴨班今天學會了自己穿鞋子！', minutesAgo: 1500 },
];

export const newPayload = {
  target: '',
  message: null,
  mediaMode: '',
  mediaPaths: [],
  mediaName: null,
  status: null,
};

const makeChats = (seeds: ChatSeed[], accounts: Account[], now: Date): ChatMessage[] =>
  seeds.flatMap((seed, index) => {
    const from = accounts.find((account) => account.login === seed.from);
    const sentAt = new Date(now.getTime() - seed.minutesAgo * 60_000);
    return from ? [{ ...seed, id: String(8001 + index), from, sentAt, payload: newPayload }] : [];
  });

export const topicOf = (inClass: ClassName) => `${classes[inClass].id}-${classes[inClass].grade.id}`;

/** The class groups in which a member may chat, as the list of conversations shows them. */
export function conversationsOf(account: Account, lang: Language) {
  const names = Object.keys(classes) as ClassName[];
  const teaches = account.teaches ?? [];
  return names
    .filter((name) => account.kind === 'ADMIN' || account.inClass === name || teaches.includes(name))
    .map((name) => ({
      topic: topicOf(name),
      type: '3',
      name: classes[name].name[lang],
      tag: account.kind === 'STUDENT' ? 'STUDENT' : 'TEACHER',
      is_admin: account.kind === 'ADMIN' ? 'Y' : 'N',
      is_grade_master: 'N',
      is_class_master: teaches[0] === name ? 'Y' : 'N',
      is_class_teacher: teaches.includes(name) ? 'Y' : 'N',
    }));
}

/** The messages of a group as they are stored, the newest first. */
export function messagesIn(world: World, topic: string) {
  return world.chats
    .filter((message) => topicOf(message.inClass) === topic)
    .toSorted((one, other) => other.sentAt.getTime() - one.sentAt.getTime())
    .map((message) => ({
      id: message.id,
      msg: message.text,
      create_time: datetimeText(message.sentAt),
      title: message.from.name,
      extra: {
        user_id: message.from.id,
        user_name: message.from.name,
        payload: JSON.stringify(message.payload),
      },
    }));
}
