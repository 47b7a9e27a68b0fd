import { type Account, baseAccounts, baseParents, type Parent } from './accounts';
import { baseChats, type ChatMessage, makeChats } from './chats';
import { everyFeature, schoolYear, type Switches } from './classes';
import type { Member } from './members';
import { baseMessages, type MessageSeed } from './messages';
import { baseNotices, makeNotices, type Notice, type SignedReply } from './notices';
import type { PlatformUser } from './platform';
import type { Situation, Version } from './situations';
import { Tokens } from './tokens';

/** Everything that one running school knows. Tests may read and change it. */
export interface World {
  /** A new date each time: change it as you like. */
  now(): Date;
  year: ReturnType<typeof schoolYear>;
  switches: Switches;
  version: Version;
  accounts: Account[];
  parents: Parent[];
  notices: Notice[];
  /** Every reply that was signed here, in order. */
  replies: SignedReply[];
  messages: MessageSeed[];
  chats: ChatMessage[];
  tokens: { family: Tokens<Member>; platform: Tokens<PlatformUser> };
}

/** The usual school on a certain day, with what a situation changes. */
export function makeWorld(situation: Situation, now: () => Date): World {
  const accounts = makeAccounts(situation.accounts ?? {});
  return {
    now,
    year: schoolYear(now()),
    switches: { ...everyFeature('ON'), ...situation.switches },
    version: {
      current_version: '6.7.05',
      min_version: '6.0.00',
      force_update: 'N',
      download_link: 'https://release.example/family-app',
      ...situation.version,
    },
    accounts,
    parents: [...baseParents, ...(situation.parents ?? [])],
    notices: makeNotices(situation.notices ?? baseNotices, now()),
    replies: [],
    messages: situation.messages ?? baseMessages,
    chats: makeChats(situation.chats ?? baseChats, accounts, now()),
    tokens: { family: new Tokens(), platform: new Tokens() },
  };
}

function makeAccounts(changes: Record<string, Partial<Account>>): Account[] {
  const template = baseAccounts.find((account) => account.login === 'szelong')!;
  const added = Object.keys(changes)
    .filter((login) => !baseAccounts.some((account) => account.login === login))
    .map((login, index) => ({ ...template, login, id: String(2901 + index), email: '' }));
  return [...baseAccounts, ...added].map((account) => ({ ...account, ...changes[account.login] }));
}
