import type { Id } from '../api';
import type { VoteResultAnswer, VoteResultQuestion } from './records';

/** A line of the list: a question's title, or one of its answers. */
export type CountLine =
  | { kind: 'question'; question: VoteResultQuestion; number: number }
  | { kind: 'answer'; question: VoteResultQuestion; answer: VoteResultAnswer };

/** An id that comes again takes the earlier one's place. A plain object would sort the ids. */
const distinct = <Entry>(entries: readonly Entry[], idOf: (entry: Entry) => Id): Entry[] => [
  ...new Map(entries.map((entry) => [String(idOf(entry)), entry])).values(),
];

/** Questions and answers in the order of their arrival. */
export const countLines = (questions: readonly VoteResultQuestion[]): CountLine[] =>
  distinct(questions, ({ id }) => id).flatMap((question, index): CountLine[] => [
    { kind: 'question', question, number: index + 1 },
    ...distinct(question.items, ({ mc_id }) => mc_id).map((answer) => ({ kind: 'answer' as const, question, answer })),
  ]);

export const wasChosen = ({ times }: VoteResultAnswer): boolean => parseInt(times, 10) > 0;

export function answerLabel({ mc_type, mc_title }: VoteResultAnswer, userInputText: string): string {
  if (mc_type === 'OTHER') return userInputText;
  return mc_type === 'NORMAL' || mc_type === 'PRODUCT' ? mc_title : '';
}
