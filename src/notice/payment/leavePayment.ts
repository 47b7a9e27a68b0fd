import type { LanguageCode } from '../../lib/languages';
import type { RootAccess, ScreenNavigation } from '../../shell';
import { showAlert } from '../../ui';
import type { PaymentEnd } from './addresses';
import { langPack, langPackExt2 } from './texts';

/** Asks before a payment under way is given up. */
export function askToCancel(language: LanguageCode, cancel: () => void): void {
  const { alertTitle, alertMessage, alertButton } = langPackExt2[language];
  showAlert({
    title: alertTitle.confirm,
    message: alertMessage.doYouConfirmCancelPayment,
    buttons: [{ text: alertButton.yes, onPress: cancel }, { text: alertButton.no }],
    dismissable: true,
  });
}

export function tellEnd(language: LanguageCode, end: PaymentEnd, onPress: () => void): void {
  const { alertTitle, alertButton } = langPackExt2[language];
  showAlert({
    title: alertTitle.message,
    message: langPack[language][end],
    buttons: [{ text: alertButton.iGotIt, onPress }],
  });
}

/** Goes back to the list that the notice came from, which asks for its notices anew. */
export function returnToList(app: RootAccess, navigation: ScreenNavigation): void {
  const { params } = navigation;
  navigation.goBack();
  const { references } = app.state;
  const list = (['NewNoticeList', 'NewMessageList'] as const).find((name) => references[name]);
  if (!list) return;
  references[list]?._fetchData();
  navigation.navigate(list, params);
}
