import { type NoticeQuestion, type SentNotice, sentNotice } from '../records';
import { isChosen } from './answers';
import { normalise } from './normalise';

/** Fields as the back end sends them, before they are read. */
type Sent = Record<string, unknown>;
type QuestionSeed = Sent & {
  required?: boolean;
  several?: boolean;
  answers?: Sent[];
};

/** A questionnaire as the back end sends it, from what a test names. Question 2's answers are 21, 22 and so on. */
export const testNotice = (seeds: QuestionSeed[], changes: Sent = {}): SentNotice =>
  sentNotice({
    title: 'Outing',
    publish_date: '2026-01-10',
    end_date: '2026-01-20',
    content: '<p>We go out.</p>',
    sign_result: 'unsign',
    vote_status: 'Y',
    item: seeds.map(({ required, several, answers = [{}, {}], ...question }, index) => ({
      id: index + 1,
      title: `Question ${index + 1}`,
      type: 'SCQ',
      property: { REQUIRED: required ? 'Y' : 'N', MULTI_ANS: several ? 'Y' : 'N' },
      is_answer: answers.some(({ selected }) => selected === 'Y') ? 'Y' : 'N',
      answer: answers.map((answer, place) => ({
        id: `000000${index + 1}${place + 1}`,
        type: 'NORMAL',
        title: `Answer ${place + 1}`,
        selected: 'N',
        ...answer,
      })),
      ...question,
    })),
    ...changes,
  });

export const reader = { preview: false, staff: false, skipTitle: 'Skip' };

export const questionsOf = (seeds: QuestionSeed[], changes?: Sent): NoticeQuestion[] =>
  normalise(testNotice(seeds, changes), reader).questions;

/** Each question as "open 21 22", "closed" …: whether it is open, and the answers chosen in it. */
export const looks = (questions: readonly NoticeQuestion[]): string[] =>
  questions.map(({ unlock, answer }) =>
    [unlock ? 'open' : 'closed', ...answer.filter(isChosen).map(({ id }) => String(Number(id) || 'skip'))].join(' '),
  );
