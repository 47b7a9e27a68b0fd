import type { NoticeAnswer, NoticeQuestion } from '../records';
import { type AnswerPlace, changeQuestion, replyOf, type Reply } from './answerChain';
import { isChosen, kindOf } from './answers';

/** Where a text would break the form in which replies travel, its wide twin stands in for "&". */
export const typedText = (text: string): string => text.replaceAll('&', '＆');

/** The school keeps so many bytes of a text. */
export const mostBytes = 560;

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

/** Puts a typed text, or the number of a product, under its answer. */
export const setText = (questions: readonly NoticeQuestion[], place: AnswerPlace, text: string | number): Reply =>
  replyOf(
    changeQuestion(questions, place.question, (question) => {
      const answer = question.answer.map((one) => (String(one.id) === String(place.answer) ? { ...one, text } : one));
      const answered = answer.some((one) => counts(question, one));
      return { ...question, answer, is_answer: answered ? 'Y' : 'N' };
    }),
  );
