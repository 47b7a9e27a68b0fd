import type { LanguageCode } from '../../lib/languages';
import { type AttendanceStatus, statuses } from '../statuses';
import { langPack } from './texts';

/** Asks whether to open the pupils with these statuses. English names the statuses first, Chinese the class. */
export function openListQuestion(
  named: readonly AttendanceStatus[],
  className: string,
  language: LanguageCode,
): string {
  const texts = langPack[language];
  const labels =
    named.length > 2 ? texts.allStatuses : named.map((status) => texts[statuses[status].label]).join(texts.and);
  const [first, second] = language === 'english' ? [labels, className] : [className, labels];
  return texts.alertMessage1 + first + texts.alertMessage2 + second + texts.alertMessage3;
}
