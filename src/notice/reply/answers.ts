import type { NoticeAnswer, NoticeQuestion } from '../records';

/** The answer with which a question that is not required can be skipped. */
export const skipId = '00000000';

export const isSkip = ({ id }: NoticeAnswer): boolean => id === skipId;

export const isChosen = ({ selected }: NoticeAnswer): boolean => selected === 'Y';

export const isRequired = ({ property }: NoticeQuestion): boolean => property.REQUIRED === 'Y';

/** Something was chosen or typed. Files alone are none: they are at the school already. */
export const hasAnswers = (questions: readonly NoticeQuestion[]): boolean =>
  questions.some(({ answer }) => answer.some(isChosen));

const isAnswered = ({ is_answer }: NoticeQuestion): boolean => is_answer === 'Y';

/** How an answer is given: with a tap, with a text, with files; nothing for a pair that the page doesn't know. */
export type AnswerKind = 'choice' | 'text' | 'file';

export function kindOf(question: Pick<NoticeQuestion, 'type'>, answer: NoticeAnswer): AnswerKind | undefined {
  if (isSkip(answer)) return 'choice';
  switch (`${question.type} ${answer.type}`) {
    case 'MC NORMAL':
    case 'MC PRODUCT':
      return 'choice';
    case 'MC OTHER':
    case 'QA OTHER':
    case 'QA NORMAL':
      return 'text';
    case 'FILE NORMAL':
      return 'file';
  }
  return undefined;
}

/** The id of the question that an answer leads to; nothing when that is simply the next one. */
export function jumpOf({ next_item_id }: NoticeAnswer): string | undefined {
  const id = String(next_item_id);
  return id === '' || Number(id) === 0 ? undefined : id;
}

export const positionOf = (questions: readonly NoticeQuestion[], id: string | number): number =>
  questions.findIndex((question) => String(question.id) === String(id));

/** Whether the reply can be signed: nothing that is required and open waits for its answer. */
export const isComplete = (questions: readonly NoticeQuestion[]): boolean =>
  !questions.some((question) => isRequired(question) && question.unlock && !isAnswered(question));

/** Which questions the page veils: those that no answer has led to yet. */
export function isLocked(question: NoticeQuestion, questions: readonly NoticeQuestion[], newest: number): boolean {
  if (isAnswered(question)) return false;
  if (!question.unlock) return true;
  const opened = questions[newest];
  return opened !== undefined && question.sort > newest && !isAnswered(opened);
}
