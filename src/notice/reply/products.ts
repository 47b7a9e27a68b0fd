import type { NoticeAnswer, NoticeQuestion } from '../records';
import { isChosen } from './answers';

const isMissing = (text: NoticeAnswer['text']) => text === undefined || text === null || text === '';

/** How many of a product the family takes; the usual number where none was set. */
export const quantityOf = ({ text, default_qty }: NoticeAnswer): number =>
  parseInt(String(isMissing(text) ? default_qty : text), 10) || 0;

export const priceText = (amount: number, inReport = false): string => `$${amount.toFixed(inReport ? 1 : 2)}`;

const amountOf = (answer: NoticeAnswer): number => answer.price * quantityOf(answer);

/** What a question's chosen products cost. */
export const subtotalOf = ({ answer }: NoticeQuestion): number =>
  answer.filter((one) => isChosen(one) && one.type === 'PRODUCT').reduce((sum, product) => sum + amountOf(product), 0);

/** What all chosen products cost, with two decimals. */
export const _renderTotalAmount = (questions: readonly NoticeQuestion[]): string =>
  questions.reduce((sum, question) => sum + subtotalOf(question), 0).toFixed(2);

/** The numbers that a product can be had in; the usual one alone where the school gives no bounds that make sense. */
export function quantitiesOf({ min_qty, max_qty, default_qty }: NoticeAnswer): number[] {
  if (min_qty === null || max_qty === null || min_qty > max_qty) return [default_qty];
  return Array.from({ length: max_qty - min_qty + 1 }, (_, index) => min_qty + index);
}
