import { type PagedRows, read, type Read } from '../api';

export const schoolNoticeRow = read.record({
  notice_id: read.required(read.id),
  title: read.text,
  publish_date: read.text,
  /** Empty for a notice without a deadline. */
  end_date: read.date,
  cat_name: read.text,
  /** "Y" when it has a questionnaire, "N" when not. */
  vote_status: read.text,
  /** Only "N" is listed here. An absent one counts as that, a null doesn't. */
  is_new: (value) => (value === undefined ? 'N' : read.text(value)),
});
export type SchoolNoticeRow = Read<typeof schoolNoticeRow>;

/** A class, or a group of the staff: that has neither id nor name. */
export const readLogGroupRow = read.record({
  class_id: read.id,
  class_name: read.nullable(read.text),
  user_type: read.text,
  signed: read.number,
  /** Those who have read the notice without signing it. */
  unsign: read.number,
  unread: read.number,
  total: read.number,
});
export type ReadLogGroupRow = Read<typeof readLogGroupRow>;

export const readLogPersonRow = read.record({
  user_id: read.id,
  user_name: read.text,
  status: read.oneOf(['signed', 'unsign', 'unread'], null),
});
export type ReadLogPersonRow = Read<typeof readLogPersonRow>;

export interface ReadLogPage extends PagedRows<ReadLogPersonRow> {
  /** The rows that were sent, unreadable ones too: the next page begins after them. */
  received: number;
}

const voteResultAnswer = read.record({
  mc_id: read.id,
  /** "NORMAL", "OTHER" or "PRODUCT". */
  mc_type: read.text,
  mc_title: read.text,
  /** How many persons chose it. */
  times: read.text,
});
export type VoteResultAnswer = Read<typeof voteResultAnswer>;

export const voteResultQuestion = read.record({
  id: read.id,
  title: read.text,
  items: read.requiredList(voteResultAnswer),
});
export type VoteResultQuestion = Read<typeof voteResultQuestion>;

/** One person who chose an answer. Staff have neither grade nor class. */
export const chooserRow = read.record({
  grade_name: read.nullable(read.text),
  class_name: read.nullable(read.text),
  user_name: read.text,
  qty: read.nullable(read.text),
  price: read.number,
  /** With "OTHER" the person typed the `answer`. */
  ans_type: read.text,
  answer: read.text,
});
export type ChooserRow = Read<typeof chooserRow>;
