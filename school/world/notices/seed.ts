import type { ClassName } from '../classes';
import type { Words } from '../words';
import type { categories } from './categories';

export type SignResult = 'unread' | 'unsign' | 'signed' | 'expiry';

/** A notice as a test or a situation writes it: everything but the title has a usual value. */
export interface NoticeSeed {
  title: Words;
  /**
   * HTML; a short letter when absent. `{day+3}` becomes the date three days after it was published, `{weekday+3}` the
   * first school day from then on, `{school}` the school's origin.
   */
  body?: Words;
  category?: keyof typeof categories;
  /** Days since it was published. */
  daysAgo?: number;
  /** Days until it can no longer be signed; no deadline when absent. */
  endsIn?: number;
  /** How it stands with the sample sign-ins who have not opened it here; a passed deadline makes it "expiry". */
  state?: SignResult;
  /** The classes that get it, and all of the school when absent. */
  for?: ClassName[];
  /** The names of its files, from the school's shelf; `true` for a usual one. */
  attachments?: boolean | string[];
  /** `true` for a usual questionnaire. */
  questions?: boolean | QuestionSeed[];
  /** What was answered, where it is signed already. */
  reply?: Answered[];
  /** A signed reply may be changed until the deadline. */
  replyCanChange?: boolean;
  /** Signing asks for the account's password. */
  needsPassword?: boolean;
  /** Staff sign without answering. */
  staffNeedNotReply?: boolean;
  /** A fee, and how it stands; an unpaid one is asked for once the notice is signed. */
  fee?: 'unpaid' | 'paid' | 'cancelled';
  /** In dollars. */
  amount?: number;
  /** Where it is paid: the site signs the member in, opens the order at once, or an FPS app is opened. */
  paidBy?: 'sign-in' | 'order' | 'FPS app';
  /** Days until it can no longer be paid; the notice's deadline when absent. */
  payEndsIn?: number;
}

export interface QuestionSeed {
  title: Words;
  /** A choice when absent. */
  kind?: 'choice' | 'text' | 'file';
  required?: boolean;
  /** Several answers may be chosen. */
  several?: boolean;
  /** A question for a text or for files has one answer without being told. */
  answers?: AnswerSeed[];
}

export interface AnswerSeed {
  title: Words;
  /** The number of the question that follows it, as the page counts them. */
  goTo?: number;
  /** Nothing is asked after it. */
  ends?: boolean;
  /** The family writes a text of its own. */
  withText?: boolean;
  /** In dollars: makes it a product. */
  price?: number;
  /** The least, the usual and the greatest number of a product. */
  quantity?: [least: number, usual: number, most: number];
}

/** The answer to one question, in the words of its English titles. */
export interface Answered {
  question: string;
  answers: string[];
  /** What the family wrote. */
  text?: string;
  /** How many of each product, in the order of `answers`. */
  quantities?: number[];
  /** The names of the files that were there when it was signed. */
  files?: string[];
}
