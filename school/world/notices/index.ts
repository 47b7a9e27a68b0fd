import { dateText } from '../../../src/lib/dates';
import type { Slice, World } from '..';
import type { Account } from '../accounts';
import { madeUpStanding } from './madeUpStanding';
import { type Question, questionMaker } from './questions';
import { baseNotices } from './samples';
import type { Answered, NoticeSeed, SignResult } from './seed';

export type { Answered, NoticeSeed, QuestionSeed, SignResult } from './seed';
export { situations } from './situations';

export interface Notice extends Omit<NoticeSeed, 'questions'> {
  id: string;
  /** Dates as "2026-03-05". */
  published: string;
  ends?: string;
  payEnds?: string;
  questions: Question[];
  /** How it stands with each member who has opened it here, by member id; read it with `standingOf`. */
  standings: Map<string, Standing>;
}

/** How a notice stands with one member. */
export interface Standing {
  state: SignResult;
  reply: Answered[];
  /** The order at the payment site: "NEW" waits for the payment; empty before the notice is signed. */
  payment: '' | 'NEW' | 'SUCCESS' | 'CANCEL';
  /** The payment site has the money; the notice may learn of it later. */
  isPaid?: boolean;
  /** What lies under the answers that take files: it is there from the upload on, signed or not. */
  uploads: Upload[];
}

export interface Upload {
  id: string;
  /** The answer's id. */
  answer: string;
  name: string;
  size: number;
  /** Below the school's origin. */
  path: string;
  /** In milliseconds; absent once it has been signed for. */
  sentAt?: number;
}

/** A reply as it was signed, in the words of the English titles: `school.world.replies` holds all of them in order. */
export interface SignedReply {
  notice: string;
  /** The login name. */
  member: string;
  /** Whether the password was typed, or the phone or nobody asked for a proof. */
  withPassword: boolean;
  answers: Answered[];
}

declare module '..' {
  interface World {
    notices: Notice[];
    /** Every reply that was signed here, in order. */
    replies: SignedReply[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    notices?: NoticeSeed[];
  }
}

export const slice: Slice<'notices' | 'replies'> = {
  notices: (situation, world) => makeNotices(situation.notices ?? baseNotices, world.openedAt),
  replies: () => [],
};

function makeNotices(seeds: NoticeSeed[], now: Date): Notice[] {
  const makeQuestions = questionMaker();
  const day = (offset: number) => dateText(new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset));
  return seeds.map((seed, index) => ({
    ...seed,
    id: String(4001 + index),
    published: day(-(seed.daysAgo ?? 0)),
    ends: seed.endsIn === undefined ? undefined : day(seed.endsIn),
    payEnds: seed.payEndsIn === undefined ? undefined : day(seed.payEndsIn),
    questions: makeQuestions(seed.questions),
    standings: new Map(),
  }));
}

/** The notices that a member gets, the newest first. Staff get those of all classes. */
export const noticesOf = (world: World, account: Account): Notice[] =>
  world.notices
    .filter((notice) => !notice.for || !account.inClass || notice.for.includes(account.inClass))
    .toSorted((one, other) => other.published.localeCompare(one.published));

const paymentOf: Record<NonNullable<NoticeSeed['fee']>, Standing['payment']> = {
  unpaid: 'NEW',
  paid: 'SUCCESS',
  cancelled: 'CANCEL',
};

/** The sample sign-ins begin as the notice's seed says; the rest of the roll has gone its own ways. */
export function standingOf(notice: Notice, account: Account): Standing {
  const known = notice.standings.get(account.id);
  if (known) return known;
  const standing = account.about === undefined ? madeUpStanding(notice, account) : seededStanding(notice);
  notice.standings.set(account.id, standing);
  return standing;
}

function seededStanding(notice: Notice): Standing {
  const state = notice.state ?? 'unread';
  const payment = notice.fee && state === 'signed' ? paymentOf[notice.fee] : '';
  return { state, reply: notice.reply ?? [], payment, uploads: earlierUploads(notice) };
}

const earlierUploads = ({ reply = [], questions }: Notice): Upload[] =>
  reply.flatMap(({ question, files = [] }) => {
    const answer = questions.find(({ title }) => title.english === question)!.answers[0]!.id;
    return files.map((name, index) => ({
      id: String(Number(answer) * 10 + index),
      answer,
      name,
      size: 180_000 + index,
      path: `/shelf/${encodeURIComponent(name)}`,
    }));
  });

export function stateFor(world: World, notice: Notice, account: Account): SignResult {
  const { state } = standingOf(notice, account);
  const isOver = notice.ends !== undefined && notice.ends < dateText(world.now());
  return isOver && state !== 'signed' ? 'expiry' : state;
}

/** A notice counts as read once it has been opened; only then can it be signed. */
export function markRead(notice: Notice, account: Account) {
  const standing = standingOf(notice, account);
  if (standing.state === 'unread') standing.state = 'unsign';
}
