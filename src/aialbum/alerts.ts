import type { LanguageCode } from '../lib/languages';
import { showMessage, showQuestion } from '../ui';
import { commonTexts } from './texts';

/** An outcome. */
export function tell(language: LanguageCode, text: string, onPress?: () => void): void {
  const { message, iGotIt } = commonTexts[language];
  showMessage(message, text, iGotIt, onPress);
}

/** Its button leads on to a new set-up, so it closes with the screen. */
export function tellRejected(language: LanguageCode, startOver: () => void): void {
  const { message, initFaceReject, iGotIt } = commonTexts[language];
  const buttons = [{ text: iGotIt, onPress: startOver }];
  showQuestion({ title: message, message: initFaceReject, buttons, onUnanswered: () => undefined });
}

export function askYesNo(language: LanguageCode, title: 'message' | 'confirmation', text: string, onYes: () => void) {
  const texts = commonTexts[language];
  showQuestion({
    title: texts[title],
    message: text,
    buttons: [{ text: texts.yes, onPress: onYes }, { text: texts.no }],
  });
}
