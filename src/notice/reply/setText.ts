import type { NoticeAnswer, NoticeQuestion } from '../records';
import {
  answerAt,
  type AnswerPlace,
  changeQuestion,
  type LeadingReply,
  leadsTo,
  replyOf,
  type Reply,
} from './answerChain';
import { isChosen, kindOf, positionOf } from './answers';

/** Where a text would break the form in which replies travel, its wide twin stands in for "&". */
export const typedText = (text: string): string => text.replaceAll('&', '＆');

/** The school keeps so many bytes of a text. */
export const maxBytes = 560;

export const textSize = (text: string): { byte: number; letter: number } => ({
  byte: new TextEncoder().encode(text).length,
  letter: text.length,
});

/** A plain choice is an answer by itself; with all others something must have been typed, counted or sent. */
function counts(question: NoticeQuestion, answer: NoticeAnswer): boolean {
  if (!isChosen(answer) || !kindOf(question, answer)) return false;
  const plain = question.type === 'MC' && answer.type === 'NORMAL';
  return plain || (answer.text !== '' && answer.text !== undefined);
}

/** Puts a typed text under its answer. */
export const setText = (questions: readonly NoticeQuestion[], place: AnswerPlace, text: string | number): Reply =>
  replyOf(
    changeQuestion(questions, place.question, (question) => {
      const answer = question.answer.map((one) => (String(one.id) === String(place.answer) ? { ...one, text } : one));
      const answered = answer.some((one) => counts(question, one));
      return { ...question, answer, is_answer: answered ? 'Y' : 'N' };
    }),
  );

/** Sets how many of a product are taken. With that a single choice is made, and the page leads on. */
export function setQuantity(questions: readonly NoticeQuestion[], place: AnswerPlace, quantity: number): LeadingReply {
  const question = questions[positionOf(questions, place.question)];
  const answer = answerAt(questions, place);
  const target = question?.property.MULTI_ANS === 'N' && answer ? leadsTo(questions, question, answer) : -1;
  return { ...setText(questions, place, quantity), ...(target >= 0 && { leadsTo: target }) };
}
