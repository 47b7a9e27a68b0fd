import { type Id, read, type Read, type Reader } from '../api';

/** How the family interface says yes and no. */
export type YesNo = 'Y' | 'N';

const yesNo: Reader<YesNo> = (value) => (value === 'Y' || value === true ? 'Y' : 'N');

const wholeNumber: Reader<number | null> = (value) => {
  const found = parseInt(read.text(value), 10);
  return Number.isNaN(found) ? null : found;
};

/** Questions and answers come as a list, or as a record keyed by their ids. */
const listOrMap =
  <Row>(row: Reader<Row>): Reader<Row[]> =>
  (value) =>
    read.list(row)(read.isRecord(value) ? Object.values(value) : value);

/** A file that a member has uploaded under an answer. */
const answerFile = read.record({
  id: read.id,
  /** Its url. */
  file: read.text,
  file_name: read.text,
  /** In bytes. */
  file_size: read.number,
});
export type AnswerFile = Read<typeof answerFile>;

export const noticeAnswer = read.record({
  /** "00000000" skips the question. */
  id: read.required(read.id),
  /** "NORMAL": a plain choice, or the one answer of a text or file question. "OTHER": with a text. Or "PRODUCT". */
  type: read.text,
  title: read.text,
  /** The question that follows when this answer is chosen; the next one when it is empty or 0. */
  next_item_id: read.id,
  /** Nothing is asked after this answer. */
  is_end: yesNo,
  price: read.number,
  default_qty: (value) => wholeNumber(value) ?? 0,
  min_qty: wholeNumber,
  max_qty: wholeNumber,
  selected: yesNo,
  /** What the member typed, or how many of a product they take. A null text counts as given, an absent one doesn't. */
  text: (value) => (value === undefined || value === null ? value : read.id(value)),
  file_list: read.list(answerFile),
});
export type NoticeAnswer = Read<typeof noticeAnswer>;

/** A question as the back end sends it. */
const sentQuestion = read.record({
  id: read.required(read.id),
  title: read.text,
  type: read.text,
  property: read.recordOrEmpty({ REQUIRED: yesNo, MULTI_ANS: yesNo }),
  is_answer: yesNo,
  answer: listOrMap(noticeAnswer),
});
export type SentQuestion = Read<typeof sentQuestion>;

/** A question as the notice page holds it, its answers in order and the one that skips it last. */
export interface NoticeQuestion extends SentQuestion {
  /** All choices are one type here; a question of an unknown type shows its title only. */
  type: 'MC' | 'QA' | 'FILE' | (string & {});
  /** Its position on the page, from 0. */
  sort: number;
  /** It can be answered: the first question from the start, the others once an answer before has led to them. */
  unlock: boolean;
}

const noticeAttachment = read.record({ file: read.required(read.text), file_name: read.text });
export type NoticeAttachment = Read<typeof noticeAttachment>;

/** A notice as the back end sends it. Dates are "YYYY-MM-DD", see `isDate`. */
export const sentNotice = read.record({
  title: read.text,
  publish_date: read.text,
  end_date: read.text,
  /** HTML. */
  content: read.text,
  /** A notice in an unknown state is read-only, as an unread one is. */
  sign_result: read.oneOf(['unsign', 'signed', 'expiry'], 'unread'),
  /** Whether it has a questionnaire. */
  vote_status: yesNo,
  item: listOrMap(sentQuestion),
  attach_file_list: read.list(noticeAttachment),
  /** Shown in place of `attach_file_list` unless it is empty. */
  attach_file_name_list: read.list(noticeAttachment),
  /** Signing asks for the account's password. Null when the school doesn't say: such a notice can't be signed by password. */
  check_password: read.oneOf(['Y', 'N'], null),
  /** Staff sign without answering. */
  staff_no_reply: yesNo,
  /** A signed reply may still be changed. */
  parents_reply_amend: yesNo,
  payment_expiry_date: read.text,
  is_select_payment: yesNo,
  /** The notice's fee. */
  transaction: read.recordOrEmpty({
    is_online_payment: yesNo,
    /** "NEW" waits for the payment; see `feeOf`. */
    status: read.text,
    paymentUrl: read.text,
    /** Opens the FPS payment app. */
    fpsUrl: read.text,
  }),
});
export type SentNotice = Read<typeof sentNotice>;

export type SignResult = SentNotice['sign_result'];

/** A notice as the page holds it; its questions are kept apart, since they change. */
export type NoticeDetail = Omit<SentNotice, 'item'>;

/** What the page is opened with. The record also carries whatever its opener was opened with. */
export interface NoticeOpenParams {
  noticeId: Id;
  /** The signature safeguard: "YES" asks for the phone owner's proof before a notice is signed. */
  laEnabled: 'YES' | 'NO';
  /** "view" makes the page a preview that signs nothing. */
  type?: 'sign' | 'view';
  /** What the openers know of the notice and of the edition; the page itself reads none of it. */
  title?: string;
  publishDate?: string;
  endDate?: string;
  signResult?: string;
  lightTintColor?: string;
  darkTintColor?: string;
  displayCalendar?: string | boolean;
  /** The screen that opened the notice, or `App`. */
  callBy?: { setState(change: { isRefreshing: boolean }, done?: () => void): void };
  /** Called with the id of the notice that stands on the page: another may have taken the place of the one opened. */
  onLoaded?: (noticeId: Id) => void;
}
