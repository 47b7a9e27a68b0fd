import type { NoticeAnswer, NoticeQuestion } from '../records';
import { isChosen, isComplete, isSkip, jumpOf, kindOf, positionOf } from './answers';

/** One answer of one question. */
export interface AnswerPlace {
  question: string | number;
  answer: string | number;
}

/** What a change makes of the reply. */
export interface Reply {
  contentData: NoticeQuestion[];
  canSign: boolean;
}

export interface LeadingReply extends Reply {
  /** The question to show next. */
  leadsTo?: number;
}

export interface ChosenReply extends LeadingReply {
  /** The question that the answer has opened. */
  nextUnlockIndex?: number;
  /** The answer is given with more than the tap: what comes next. */
  wants?: 'text' | 'file';
}

export const replyOf = (contentData: NoticeQuestion[]): Reply => ({ contentData, canSign: isComplete(contentData) });

/** The answer at a place, or nothing when the notice has none such. */
export function answerAt(questions: readonly NoticeQuestion[], place: AnswerPlace): NoticeAnswer | undefined {
  const question = questions[positionOf(questions, place.question)];
  return question?.answer.find(({ id }) => String(id) === String(place.answer));
}

/** The same list with one question changed; all others stay the very same records, so that they don't render again. */
export function changeQuestion(
  questions: readonly NoticeQuestion[],
  id: string | number,
  change: (question: NoticeQuestion) => NoticeQuestion,
): NoticeQuestion[] {
  const at = positionOf(questions, id);
  return questions.map((question, index) => (index === at ? change(question) : question));
}

/** Whether the member has changed anything between two states of a reply. */
export const differ = (one: readonly NoticeQuestion[], other: readonly NoticeQuestion[]): boolean =>
  one.length !== other.length ||
  one.some((question, at) => question !== other[at] && JSON.stringify(question) !== JSON.stringify(other[at]));

const cleared = (answer: NoticeAnswer): NoticeAnswer =>
  isChosen(answer) || answer.text != null ? { ...answer, selected: 'N', text: null } : answer;

const chosen = (answer: NoticeAnswer): NoticeAnswer => ({
  ...answer,
  selected: 'Y',
  text: answer.type === 'PRODUCT' ? answer.default_qty : null,
});

const isClosed = ({ answer, unlock, is_answer }: NoticeQuestion) =>
  !unlock && is_answer === 'N' && answer.every((one) => cleared(one) === one);

/** A question that the reply no longer comes past loses its answers, though not the files under them. */
const closed = (question: NoticeQuestion): NoticeQuestion =>
  isClosed(question) ? question : { ...question, unlock: false, is_answer: 'N', answer: question.answer.map(cleared) };

const opened = (question: NoticeQuestion, unlock: boolean): NoticeQuestion =>
  question.unlock === unlock ? question : { ...question, unlock };

/** The position of the question behind an answer of a single choice; -1 where the reply ends or the page has none such. */
export function leadsTo(questions: readonly NoticeQuestion[], question: NoticeQuestion, answer: NoticeAnswer): number {
  const jump = jumpOf(answer);
  if (jump !== undefined) return positionOf(questions, jump);
  return answer.is_end === 'Y' ? -1 : question.sort + 1;
}

/**
 * A tap on an answer: chooses it, or takes it back where that is allowed, and opens and closes the questions behind it.
 * `withdraw` takes a chosen answer back in any case. Returns nothing when nothing changes.
 */
export function setAnswer(
  questions: readonly NoticeQuestion[],
  place: AnswerPlace,
  withdraw = false,
): ChosenReply | undefined {
  const at = positionOf(questions, place.question);
  const question = questions[at];
  const tapped = answerAt(questions, place);
  if (!question || !tapped || (withdraw && !isChosen(tapped))) return undefined;

  const several = question.property.MULTI_ANS === 'Y';
  const choosing = !isChosen(tapped);
  if (!choosing && !withdraw && !several) return undefined;

  const hasPeer = question.answer.some((answer) => answer !== tapped && isChosen(answer));
  const stays = choosing || !(withdraw || hasPeer || isSkip(tapped));
  const answer = question.answer.map((one) => {
    if (one === tapped) return choosing ? chosen(one) : stays ? one : cleared(one);
    const excluded = !several || (choosing && (isSkip(tapped) || isSkip(one)));
    return excluded ? cleared(one) : one;
  });
  const answered = answer.some(isChosen);

  // Only a newly chosen answer of a single choice leads elsewhere than to the next question.
  const leads = choosing && !several;
  const target = leads ? leadsTo(questions, question, tapped) : at + 1;
  const opens = target <= at ? -1 : target;

  const contentData = questions.map((one, index) => {
    if (index < at) return one;
    if (index === at) return { ...one, answer, is_answer: answered ? ('Y' as const) : ('N' as const) };
    if (index === opens) return opened(one, answered);
    return opens < 0 || index < opens ? closed(one) : one;
  });

  const kind = stays ? kindOf(question, tapped) : undefined;
  const scrolls = leads && tapped.type === 'NORMAL' && question.type === 'MC' && target >= 0;
  return {
    ...replyOf(contentData),
    ...(answered && questions[opens] && { nextUnlockIndex: opens }),
    ...((kind === 'text' || kind === 'file') && { wants: kind }),
    ...(scrolls && { leadsTo: target }),
  };
}
