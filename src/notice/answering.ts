import { haptics } from '../platform/haptics';
import { chooseFile } from './answerFiles';
import type { NoticePageState, PageAccess } from './pageState';
import { chooseQuantity, tellEmptyText } from './prompts';
import { answerAt, type AnswerPlace, type ChosenReply, setAnswer } from './reply/answerChain';
import { isChosen, isLocked, positionOf } from './reply/answers';
import { maxBytes, setQuantity, setText, textSize, typedText } from './reply/setText';

/** A tap on an answer, with what follows from it; `withdraw` takes the answer back. */
export function chooseAnswer(page: PageAccess, place: AnswerPlace, withdraw = false): void {
  let change: ChosenReply | undefined;
  const choose = ({ contentData, nextUnlockIndex }: Readonly<NoticePageState>) => {
    const question = contentData[positionOf(contentData, place.question)];
    // A slow phone may still take a tap on a question that the last answer has closed.
    const isClosed = !withdraw && question !== undefined && isLocked(question, contentData, nextUnlockIndex);
    change = isClosed ? undefined : setAnswer(contentData, place, withdraw);
    if (!change) return {};
    const { wants: _wants, leadsTo: _leadsTo, ...reply } = change;
    return { ...reply, contentDataBackup: contentData };
  };
  page.change(choose, () => {
    if (!change) return;
    if (change.leadsTo !== undefined) page.scrollToQuestion(change.leadsTo);
    if (change.wants === 'text') return page.focusText(place.answer);
    page._triggerTextInputOnBlur();
    if (change.wants === 'file') void chooseFile(page, place);
  });
}

/** A text field has the focus: with that its answer is chosen. */
export function startTyping(page: PageAccess, place: AnswerPlace): void {
  page.change({ activeTextInput: place }, () => {
    const typed = answerAt(page.state.contentData, place);
    if (typed && !isChosen(typed)) page._setAnswer(place);
  });
}

export function typeText(page: PageAccess, place: AnswerPlace, typed: string): void {
  const text = typedText(typed);
  page.change(
    ({ contentData }) => setText(contentData, place, text),
    () => {
      if (textSize(text).byte > maxBytes) haptics.vibrate(500);
    },
  );
}

export const endTyping = (page: PageAccess, place: AnswerPlace): void =>
  page.change({ activeTextInput: null }, () => _checkText(page, place));

/** A text answer without a text is cleared. */
function _checkText(page: PageAccess, place: AnswerPlace): void {
  const answer = answerAt(page.state.contentData, place);
  if (answer && isChosen(answer) && !answer.text) tellEmptyText(page.language, () => page._setAnswer(place, true));
}

/** Asks how many of a product are taken. */
export function askForQuantity(page: PageAccess, place: AnswerPlace): void {
  const product = answerAt(page.state.contentData, place);
  if (!product) return;
  chooseQuantity(page, product, (quantity) => {
    const { leadsTo, ...reply } = setQuantity(page.state.contentData, place, quantity);
    page.change(reply);
    if (leadsTo !== undefined) page.scrollToQuestion(leadsTo);
  });
}
