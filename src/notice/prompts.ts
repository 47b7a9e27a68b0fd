import type { LanguageCode } from '../lib/languages';
import type { AppHandle } from '../shell';
import { showActionSheet, showAlert, showWheelPicker } from '../ui';
import type { NoticeAnswer } from './records';
import { quantitiesOf, quantityOf } from './reply/products';
import { langPack } from './texts';

function tell(language: LanguageCode, text: 'emptyText' | 'previewOnly', onPress?: () => void): void {
  const texts = langPack[language];
  showAlert({
    title: texts.message,
    message: texts[text],
    buttons: [{ text: texts.iGotIt, ...(onPress && { onPress }) }],
  });
}

export const tellEmptyText = (language: LanguageCode, read: () => void): void => tell(language, 'emptyText', read);

export const tellPreview = (language: LanguageCode): void => tell(language, 'previewOnly');

/** Reminds a member who goes away without a signature. */
export function askToSign(language: LanguageCode, leave: () => void, stay: () => void): void {
  const { message, pleaseSign, later, iGotIt } = langPack[language];
  showAlert({
    title: message,
    message: pleaseSign,
    buttons: [
      { text: later, onPress: leave },
      { text: iGotIt, onPress: stay },
    ],
  });
}

export function askToDelete(language: LanguageCode, confirm: () => Promise<void>): void {
  const { message, deleteFile, yes, no } = langPack[language];
  showAlert({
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

/** Asks how many of a product are taken; gives the way to put the wheel away. */
export function chooseQuantity(app: AppHandle, product: NoticeAnswer, done: (quantity: number) => void): () => void {
  const release = () => app.merge({ isPickerShow: false });
  app.merge({ isPickerShow: true });
  const options = quantitiesOf(product).map(String);
  const hide = showWheelPicker({
    options,
    selectedIndex: options.indexOf(String(quantityOf(product) || Number(product.default_qty))),
    confirm: 'Confirm',
    cancel: 'Cancel',
    onConfirm(quantity) {
      release();
      done(Number(quantity));
    },
    onCancel: release,
  });
  return () => {
    hide();
    // The shield lies over every screen: it must not outlive the page.
    if (app.state.isPickerShow) release();
  };
}
