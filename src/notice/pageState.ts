import type { ScreenBase } from '../shell';
import type { NoticeDetail, NoticeOpenParams, NoticeQuestion } from './records';
import type { AnswerPlace } from './reply/answerChain';

/** What the notice page shows and keeps while it is open. */
export interface NoticePageState {
  /** The notice; null until it is there, and after a fetch that failed. */
  dataSource: NoticeDetail | null;
  /** The result of the last fetch; null when it got no readable response. */
  resultCode: number | null;
  /** A fetch has ended, whatever came of it. */
  dataFetched: boolean;

  /** The questions in their order, with the reply as it stands. */
  contentData: NoticeQuestion[];
  /** Nothing that the reply needs is missing. */
  canSign: boolean;
  /** The question that an answer has opened last. */
  nextUnlockIndex: number;
  /** The reply before an answer was chosen last. */
  contentDataBackup: NoticeQuestion[];
  /** A signed reply is being changed: `modifyBackup` is the reply as it was signed. */
  modifyMode: boolean;
  modifyBackup: NoticeQuestion[];

  /** The answer that is being typed. */
  activeTextInput: AnswerPlace | null;
  /** How many files are on their way, from the picker to the school: the reply is not whole without them. */
  awaitedFiles: number;
  /** Of the notice's content, in percent. */
  fontSize: number;
  /** The content is being rendered again. */
  hideWebView: boolean;
  isDownloading: boolean;
  downloadPercentage: number;
}

export const initialPage: NoticePageState = {
  dataSource: null,
  resultCode: null,
  dataFetched: false,
  contentData: [],
  canSign: false,
  nextUnlockIndex: 0,
  contentDataBackup: [],
  modifyMode: false,
  modifyBackup: [],
  activeTextInput: null,
  awaitedFiles: 0,
  fontSize: 100,
  hideWebView: false,
  isDownloading: false,
  downloadPercentage: 0,
};

/** What follows from the present state is a function of it: a slow phone handles several taps before it renders. */
export type PageChange = Partial<NoticePageState> | ((state: Readonly<NoticePageState>) => Partial<NoticePageState>);

/** The part of the notice page that plain functions work with. */
export interface PageAccess extends Pick<
  ScreenBase<'NewNoticeContent'>,
  'app' | 'navigation' | 'language' | 'closed' | 'isSending' | 'hasUnsent' | 'begin' | 'whileBusy' | 'after' | 'keep'
> {
  /** As the page was opened with it. */
  readonly opened: Pick<NoticeOpenParams, 'noticeId' | 'laEnabled' | 'type' | 'onLoaded'>;
  /** As it is now: read it anew after each wait. */
  readonly state: Readonly<NoticePageState>;
  /** `setState`, which does nothing once the page has closed. */
  change(change: PageChange, done?: () => void): void;
  /** Answers for which an upload got no response: the school may have one more file than the page shows. */
  readonly unsureAnswers: Set<string>;
  /** A reload was put off or cut off by a file on its way, or got no response. It follows the next file. */
  isReloadDue: boolean;
  /** The reminder to sign is on its way or open. */
  goBackAlertIsShown: boolean;
  /** Goes back, at once or with a reminder to sign. */
  _goBack(forced: boolean): void;
  /** Chooses an answer, or takes it back. */
  _setAnswer(place: AnswerPlace, withdraw?: boolean): void;
  focusText(answer: AnswerPlace['answer']): void;
  /** Takes the focus from the text that is being typed. */
  _triggerTextInputOnBlur(): void;
  /** Scrolls to a question, by its position, once the layout has settled. */
  scrollToQuestion(position: number): void;
}
