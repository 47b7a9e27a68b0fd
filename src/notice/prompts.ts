import type { LanguageCode } from '../lib/languages';
import { showActionSheet, showMessage, showQuestion, showWheelPicker } from '../ui';
import type { PageAccess } from './pageState';
import type { NoticeAnswer } from './records';
import { quantitiesOf, quantityOf } from './reply/products';
import { langPack } from './texts';

/** The page's alert with a single button. */
export function tell(language: LanguageCode, text: string, onPress?: () => void): void {
  const { message, iGotIt } = langPack[language];
  showMessage(message, text, iGotIt, onPress);
}

/** For an outcome that comes when its page has closed: another notice may be open by then. */
export const lateTitle = ({ closed, state }: PageAccess): string | undefined =>
  closed ? state.dataSource?.title : undefined;

/** It is about a field of the page, so it closes with the page. */
export function tellEmptyText(language: LanguageCode, onPress: () => void): void {
  const { message, emptyText, iGotIt } = langPack[language];
  showQuestion({ title: message, message: emptyText, buttons: [{ text: iGotIt, onPress }] });
}

/** Reminds a member who goes back without signing. */
export function askToSign(language: LanguageCode, exit: () => void, stay: () => void): void {
  const { message, pleaseSign, later, iGotIt } = langPack[language];
  showQuestion({
    title: message,
    message: pleaseSign,
    buttons: [
      { text: later, onPress: exit },
      { text: iGotIt, onPress: stay },
    ],
    onUnanswered: stay,
  });
}

export function askToDelete(language: LanguageCode, confirm: () => Promise<void>): void {
  const { message, deleteFile, yes, no } = langPack[language];
  showQuestion({
    title: message,
    message: deleteFile,
    buttons: [{ text: yes, onPress: () => void confirm() }, { text: no }],
  });
}

/** Asks where a photo comes from. */
export function chooseSource(language: LanguageCode, sources: Record<'camera' | 'library' | 'none', () => void>): void {
  const { pleaseSelect, photoCamera, photoLibrary, cancel } = langPack[language];
  showActionSheet({
    title: pleaseSelect,
    options: [photoCamera, photoLibrary, cancel],
    cancelIndex: 2,
    onChoose: (index) => [sources.camera, sources.library, sources.none][index]?.(),
  });
}

/** Asks how many of a product are taken. */
export function chooseQuantity(page: PageAccess, product: NoticeAnswer, done: (quantity: number) => void): void {
  page.app.merge({ isPickerShow: true });
  // The shield lies over every screen: it must not outlive the page.
  const lowerShield = page.keep(() => page.app.merge({ isPickerShow: false }));
  const options = quantitiesOf(product).map(String);
  showWheelPicker({
    options,
    selectedIndex: options.indexOf(String(quantityOf(product) || product.default_qty)),
    confirm: 'Confirm',
    cancel: 'Cancel',
    onConfirm(quantity) {
      lowerShield();
      done(Number(quantity));
    },
    onCancel: lowerShield,
  });
}
