import type { LanguageCode } from '../../lib/languages';
import type { RootAccess, ScreenNavigation } from '../../shell';
import { showMessage, showQuestion } from '../../ui';
import type { PaymentEnd } from './urls';
import { langPack, langPackExt2 } from './texts';

/** Asks before a payment under way is given up. */
export function askToCancel(language: LanguageCode, cancel: () => void): void {
  const { alertTitle, alertMessage, alertButton } = langPackExt2[language];
  showQuestion({
    title: alertTitle.confirm,
    message: alertMessage.doYouConfirmCancelPayment,
    buttons: [{ text: alertButton.yes, onPress: cancel }, { text: alertButton.no }],
    dismissable: true,
  });
}

export function tellEnd(language: LanguageCode, end: PaymentEnd, onPress: () => void): void {
  const { alertTitle, alertButton } = langPackExt2[language];
  showMessage(alertTitle.message, langPack[language][end], alertButton.iGotIt, onPress);
}

/** Goes back to the list that the notice came from, and reloads it. */
export function returnToList(app: RootAccess, navigation: ScreenNavigation): void {
  if (!navigation.isOpen) return;
  const { params } = navigation;
  navigation.goBack();
  const { references } = app.state;
  const list = (['NewNoticeList', 'NewMessageList'] as const).find((name) => references[name]);
  if (!list) return;
  void references[list]?._fetchData();
  navigation.navigate(list, params);
}
