import { createContext } from 'react';
import type { TextInputHandle } from '../../ui';
import type { AnswerFile } from '../records';
import type { AnswerPlace } from '../reply/answerChain';

/** What the questions ask of the page that they stand on. */
export interface ReplyPage {
  _setAnswer(place: AnswerPlace): void;
  _setQuantity(place: AnswerPlace): void;

  _startTyping(place: AnswerPlace): void;
  _setText(place: AnswerPlace, text: string): void;
  _endTyping(place: AnswerPlace): void;

  _chooseFile(place: AnswerPlace): void;
  _removeFile(place: AnswerPlace, file: AnswerFile): void;
  _showFile(file: AnswerFile): void;

  /** The number under which the page shows a question; nothing when it has none such. */
  numberOf(question: string): number | undefined;
  /** The text field of an answer, which takes the focus when the answer is chosen. */
  keepField(answer: AnswerPlace['answer'], field: TextInputHandle | null): void;
  /** How high a question's card is, by its place on the page. */
  keepHeight(sort: number, height: number): void;
}

/** A file is on its way to the school, or is being deleted there. Meanwhile no other can be deleted. */
export const AwaitsFiles = createContext(false);

const nothing = () => undefined;

/** The page of a reply that is only looked at. */
export const readOnlyPage = (page: Pick<ReplyPage, '_showFile' | 'numberOf'>): ReplyPage => ({
  _setAnswer: nothing,
  _setQuantity: nothing,
  _startTyping: nothing,
  _setText: nothing,
  _endTyping: nothing,
  _chooseFile: nothing,
  _removeFile: nothing,
  keepField: nothing,
  keepHeight: nothing,
  ...page,
});

/** What the questions look like, and whether they can be answered. */
export interface ReplyLook {
  /** "open" can be answered; all others are only shown. */
  state: 'open' | 'signed' | 'expired' | 'unread';
  /** A signed reply is being changed. */
  editing: boolean;
  /** Staff who need not answer see every question, and answer none. */
  exempt: boolean;
  /** Somebody else's reply in the staff's reports: prices with one decimal, texts and quantities just as stored. */
  inReport?: boolean;
}
