/** How the family interface says yes and no. */
export type YesNo = 'Y' | 'N';

/** A file that a member has put under an answer. */
export interface AnswerFile {
  id: string | number;
  /** Its address. */
  file: string;
  file_name: string;
  /** In bytes. */
  file_size: number;
}

export interface NoticeAnswer {
  /** "00000000" skips the question. */
  id: string | number;
  /** A plain choice (or the one answer of a question for a text or for files), a choice with a text, or a product. */
  type: 'NORMAL' | 'OTHER' | 'PRODUCT' | (string & {});
  title: string;
  /** The question that follows when this answer is chosen; the next one when it is null, empty or 0. */
  next_item_id?: string | number | null;
  /** Nothing is asked after this answer. */
  is_end?: YesNo;
  price?: string | number;
  default_qty?: string | number;
  min_qty?: string | number;
  max_qty?: string | number;
  selected: YesNo;
  /** What the member typed, or how many of a product they take. */
  text?: string | number | null;
  file_list?: AnswerFile[];
}

/** A question as the back end sends it. */
export interface SentQuestion {
  id: string | number;
  title: string;
  type: string;
  property?: { REQUIRED?: YesNo; MULTI_ANS?: YesNo } | null;
  is_answer: YesNo;
  answer?: Record<string, NoticeAnswer> | NoticeAnswer[] | null;
}

/** A question as the notice page holds it. */
export interface NoticeQuestion extends SentQuestion {
  /** All choices are one type here; a question of an unknown type shows its title only. */
  type: 'MC' | 'QA' | 'FILE' | (string & {});
  property: { REQUIRED: YesNo; MULTI_ANS: YesNo };
  /** In their order, the one that skips the question last. */
  answer: NoticeAnswer[];
  /** Its place on the page, from 0. */
  sort: number;
  /** An answer before it has opened it. */
  unlock: boolean;
}

export interface NoticeAttachment {
  file: string;
  file_name?: string | null;
}

export type SignResult = 'unread' | 'unsign' | 'signed' | 'expiry';

/** A notice's fee. */
export interface Transaction {
  is_online_payment?: YesNo | boolean;
  /** "NEW" waits for the payment. */
  status?: 'NEW' | 'SUCCESS' | 'CANCEL' | (string & {}) | null;
  paymentUrl?: string;
  /** Opens the FPS payment app. */
  fpsUrl?: string | null;
}

/** A notice as the back end sends it. Dates are "YYYY-MM-DD". */
export interface SentNotice {
  title: string;
  publish_date: string;
  end_date?: string | null;
  /** HTML. */
  content: string;
  sign_result: SignResult;
  /** Whether it has a questionnaire. */
  vote_status: YesNo;
  item?: SentQuestion[] | Record<string, SentQuestion> | null;
  attach_file_list?: NoticeAttachment[] | null;
  attach_file_name_list?: NoticeAttachment[] | null;
  /** Signing asks for the account's password. */
  check_password?: YesNo;
  /** Staff sign without answering. */
  staff_no_reply?: YesNo | '';
  /** A signed reply may still be changed. */
  parents_reply_amend?: YesNo;
  payment_expiry_date?: string | null;
  is_select_payment?: YesNo | boolean | null;
  transaction?: Transaction | null;
}

/** A notice as the page holds it; its questions stand beside it, for they change. */
export type NoticeDetail = Omit<SentNotice, 'item'>;

/** What the page is opened with. The record also carries whatever its opener was opened with. */
export interface NoticeOpenParams {
  noticeId: string | number;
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
}
