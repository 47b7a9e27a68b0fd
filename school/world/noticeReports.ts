import type { Slice, World } from '.';
import type { Account } from './accounts';
import { classes, type SchoolClass } from './classes';
import { type Notice, standingOf } from './notices';
import type { Answer, Question } from './notices/questions';
import { allStaff, pupilsOf } from './roll';

declare module '.' {
  interface World {
    /** The keys in the urls of the web report that were handed out. */
    reportKeys: Set<string>;
  }
}

export const slice: Slice<'reportKeys'> = { reportKeys: () => new Set() };

/** A class, or those of the staff who are of one kind. */
export interface Group {
  kind: Account['kind'];
  schoolClass?: SchoolClass;
  /** Those who get the notice: none in a class that it isn't meant for. */
  persons: Account[];
}

export function groupsOf(world: World, notice: Notice): Group[] {
  const getsIt = ({ id }: SchoolClass) => notice.for?.some((name) => classes[name].id === id) ?? true;
  return [
    ...world.year.classes.map((schoolClass) => ({
      kind: 'STUDENT' as const,
      schoolClass,
      persons: getsIt(schoolClass) ? pupilsOf(world, schoolClass) : [],
    })),
    ...(['STAFF', 'ADMIN'] as const).map((kind) => ({
      kind,
      persons: allStaff(world).filter((one) => one.kind === kind),
    })),
  ];
}

export const recipientsOf = (world: World, notice: Notice): Account[] =>
  groupsOf(world, notice).flatMap(({ persons }) => persons);

/** The reports know no deadline: what was never opened stays unread. */
export function statusOf(notice: Notice, person: Account) {
  const { state } = standingOf(notice, person);
  return state === 'expiry' ? 'unread' : state;
}

export function countsOf(notice: Notice, persons: Account[]) {
  const count = (status: string) => persons.filter((person) => statusOf(notice, person) === status).length;
  return { signed: count('signed'), unsign: count('unsign'), unread: count('unread'), total: persons.length };
}

/** Those of the persons who have signed with this answer, and what they answered to its question. */
export const choosersOf = (notice: Notice, persons: Account[], question: Question, answer: Answer) =>
  persons.flatMap((person) => {
    const { state, reply } = standingOf(notice, person);
    const answered = reply.find((one) => one.question === question.title.english);
    return state === 'signed' && answered?.answers.includes(answer.title.english) ? [{ person, answered }] : [];
  });
