import type { PaymentReceipt } from './calls';

const monthOf = ({ receipt_date }: PaymentReceipt) => receipt_date.split('-', 2).join('-');

/** The months that have receipts, in the order of their first ones. */
export const monthsOf = (receipts: readonly PaymentReceipt[]): string[] =>
  [...new Set(receipts.map(monthOf))].filter(Boolean);

/**
 * The receipts of a month, or of all, in which an item has one of the keywords; those found by keyword are open. Two
 * spaces in a row make an empty keyword, which every item has.
 */
export function findReceipts(receipts: readonly PaymentReceipt[], month: string | null, searchText: string) {
  const ofMonth = receipts.filter((receipt) => month === null || monthOf(receipt) === month);
  if (searchText === '') return { dataSource: ofMonth, visibleIds: [] };
  const keywords = searchText.toLowerCase().split(' ');
  const hasKeyword = (name: string) => keywords.some((keyword) => name.includes(keyword));
  const dataSource = ofMonth.filter(({ item }) => item.some(({ name }) => hasKeyword(name.toLowerCase())));
  return { dataSource, visibleIds: dataSource.map(({ receipt_no }) => receipt_no) };
}

/** The keywords as they were typed. */
export const keywordsOf = (searchText: string): string[] => searchText.split(' ').filter(Boolean);

/** Cuts a name at its keywords: they are the pieces at the odd positions. Of two that begin alike, the longer counts. */
export function splitAtKeywords(name: string, searchText: string): string[] {
  const patterns = keywordsOf(searchText)
    .sort((one, other) => other.length - one.length)
    .map((keyword) => keyword.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
  return patterns.length === 0 ? [name] : name.split(new RegExp(`(${patterns.join('|')})`, 'i'));
}
