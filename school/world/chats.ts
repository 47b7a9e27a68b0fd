import { datetimeText } from '../../src/lib/dates';
import type { Situation, Slice, World } from '.';
import type { Account } from './accounts';
import { brokenChats, mixedChats, namesakes, usualChats } from './chatSamples';
import { classes, type ClassName } from './classes';
import { portrait } from './members';
import type { Language } from './words';

/** A record of a class group as a test or a situation writes it. */
export interface ChatSeed {
  inClass: ClassName;
  /** The sender's login name. */
  from: string;
  /** A read log's is its time, when this is absent. */
  text?: string;
  minutesAgo: number;
  /** The login names of its recipients; everybody when absent. */
  to?: string[];
  status?: 'reply' | 'edit' | 'delete' | 'readlog';
  /** What later seeds call it in `about`. */
  key?: string;
  about?: string;
  /** Paths on the school's host. */
  media?: { mode: 'photo' | 'video' | 'audio' | 'document'; paths: string[]; name?: string };
  /** Stored as it is, in place of the payload that follows from the fields above. */
  rawPayload?: string;
}

export interface ChatMessage {
  id: string;
  inClass: ClassName;
  from: Account;
  text: string;
  sentAt: Date;
  /** What goes with the text: recipients, attachments, what it does to an earlier message. A text is served as it is. */
  payload: Record<string, unknown> | string;
}

declare module '.' {
  interface World {
    chats: ChatMessage[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    chats?: ChatSeed[];
  }
  interface SituationNames {
    chats: keyof typeof situations;
  }
}

export const slice: Slice<'chats'> = {
  chats: (situation, world) => makeChats(situation.chats ?? usualChats, world),
};

const withChats = (make: () => ChatSeed[]): Situation => ({
  who: 'mswong',
  get chats() {
    return make();
  },
});

export const situations = {
  'empty class group': { who: 'lokyi', chats: [] },
  'broken and forged chat records': { who: 'lokyi', chats: brokenChats },
  '20 chat messages': withChats(() => mixedChats(20)),
  '50 chat messages': withChats(() => mixedChats(50)),
  '500 chat messages': withChats(() => mixedChats(500)),
  '2500 chat records': withChats(() => mixedChats(2500)),
} satisfies Record<string, Situation>;

export const newPayload = {
  target: '',
  message: null,
  mediaMode: '',
  mediaPaths: [],
  mediaName: null,
  status: null,
};

const updateRemind =
  '(假如您的APP版本未能支援媒體訊息，請更新最新版本。)\n(If Your app version does not support media messages, please update the latest version.)';

/** Stands for the school's origin in a seed's paths until a request tells it. */
const ownOrigin = '{origin}';

/** For the next record of a group. */
export const nextChatId = ({ habits }: World, chats: ChatMessage[], inClass: ClassName): string => {
  const isUnique = habits.chatIds === 'unique';
  return String(8001 + chats.filter((message) => isUnique || message.inClass === inClass).length);
};

function makeChats(seeds: ChatSeed[], world: World): ChatMessage[] {
  const accounts = new Map(world.accounts.map((account) => [account.login, account]));
  const keyed = new Map<string | undefined, ChatMessage>();
  const chats: ChatMessage[] = [];
  for (const { inClass, status = null, media, ...seed } of seeds) {
    const from = accounts.get(seed.from);
    if (!from) continue;
    const sentAt = new Date(world.openedAt.getTime() - seed.minutesAgo * 60_000);
    const to = seed.to ?? (status === 'readlog' ? [seed.from] : undefined);
    const about = keyed.get(seed.about);
    const payload = seed.rawPayload ?? {
      target: to?.map((login) => accounts.get(login)?.id) ?? '',
      message: about ? asQuote(about) : null,
      mediaMode: media?.mode ?? '',
      mediaPaths: media?.paths.map((path) => ownOrigin + path) ?? [],
      mediaName: media?.name ?? null,
      status,
    };
    const text = (seed.text ?? String(sentAt.getTime())) + (media ? `\n${updateRemind}` : '');
    const message = { id: nextChatId(world, chats, inClass), inClass, from, text, sentAt, payload };
    chats.push(message);
    if (seed.key) keyed.set(seed.key, message);
  }
  return chats;
}

const asQuote = (message: ChatMessage) =>
  recordOf(message, { ...(typeof message.payload === 'object' && message.payload), message: null });

/** In the chat two families of the butterfly class go by one name. */
const chatName = (account: Account): string => namesakes[account.login] ?? account.name;

const recordOf = <Payload>({ id, text, sentAt, from }: ChatMessage, payload: Payload) => ({
  id,
  msg: text,
  create_time: datetimeText(sentAt),
  title: chatName(from),
  extra: { user_id: from.id, user_name: chatName(from), payload },
});

export const topicOf = (inClass: ClassName) => `${classes[inClass].id}-${classes[inClass].grade.id}`;

const isIn = (account: Account, inClass: ClassName) =>
  account.kind === 'ADMIN' || account.inClass === inClass || (account.teaches ?? []).includes(inClass);

const rolesIn = ({ kind, teaches = [] }: Account, inClass: ClassName) => ({
  tag: kind === 'STUDENT' ? 'STUDENT' : 'TEACHER',
  is_admin: kind === 'ADMIN' ? 'Y' : 'N',
  is_grade_master: 'N',
  is_class_master: teaches[0] === inClass ? 'Y' : 'N',
  is_class_teacher: teaches.includes(inClass) ? 'Y' : 'N',
});

/** The classes in whose groups a member may chat. */
export const groupsOf = (account: Account): ClassName[] =>
  (Object.keys(classes) as ClassName[]).filter((name) => isIn(account, name));

/** Without the word for a class, which the app adds. */
export const groupName = (inClass: ClassName, lang: Language) => classes[inClass].name[lang].replace(/班$| Class$/, '');

/** A member's groups, as the list of conversations shows them. */
export const conversationsOf = (account: Account, lang: Language) =>
  groupsOf(account).map((name) => ({
    topic: topicOf(name),
    type: '3',
    name: groupName(name, lang),
    ...rolesIn(account, name),
  }));

/** The staff first. The office is in every group too, without a role there. */
export function membersOf(world: World, inClass: ClassName, origin: string) {
  const members = world.accounts.filter((account) => isIn(account, inClass) || account.login === 'mstang');
  return members
    .toSorted((one, other) => Number(one.kind === 'STUDENT') - Number(other.kind === 'STUDENT'))
    .map((account) => ({
      user_id: account.id,
      user_name: chatName(account),
      user_photo: portrait(origin, account),
      ...rolesIn(account, inClass),
    }));
}

/** The messages of a group, the newest first. */
export const messagesIn = (world: World, inClass: ClassName): ChatMessage[] =>
  world.chats
    .filter((message) => message.inClass === inClass)
    .reverse()
    .sort((one, other) => other.sentAt.getTime() - one.sentAt.getTime());

/** A message as `get_msg` gives it. */
export function storedRecord({ habits }: World, message: ChatMessage, origin: string) {
  const { payload } = message;
  if (typeof payload === 'string') return recordOf(message, payload);
  const keys = Object.entries(payload);
  const kept = habits.typedTexts === 'tidied' ? Object.fromEntries(keys.reverse()) : payload;
  return recordOf(message, JSON.stringify(kept).replaceAll(ownOrigin, origin));
}
