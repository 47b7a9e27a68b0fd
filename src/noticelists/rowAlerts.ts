import type { LanguageCode } from '../lib/languages';
import type { NoticeSummary } from '../shell';
import { showMessage } from '../ui';
import { contentSentence } from './rowTexts';
import { langPackExt } from './texts';

function tell(title: 'readingStatus' | 'noticeContent', message: string, language: LanguageCode): void {
  const { alertTitle, alertButton } = langPackExt[language];
  showMessage(alertTitle[title], message, alertButton.iGotIt);
}

/** Says whether the notice has been read. */
export function tellReading({ sign_result }: NoticeSummary, language: LanguageCode): void {
  const { haveRead, haveNotRead } = langPackExt[language].alertMessage;
  tell('readingStatus', sign_result === 'unread' ? haveNotRead : haveRead, language);
}

/** Says what the notice holds besides its text. */
export const tellContent = (notice: NoticeSummary, language: LanguageCode): void =>
  tell('noticeContent', contentSentence(notice, language), language);
