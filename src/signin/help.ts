import { openPasswordPages } from '../accounts';
import { links } from '../platform/links';
import type { AppHandle, ScreenNavigation } from '../shell';
import { showQuestion } from '../ui';
import { langPack } from './texts';

/** Support as it is offered to someone who can't sign in. */
export const openSupport = (navigation: ScreenNavigation): void =>
  navigation.navigate('Support', { fullscreen: false, appName: 'ZURERAZIRAD', supportType: 'prelogin' });

/** Asks the sibling kindergarten app for its sign-in; it replies with a link of its own. */
export const askSibling = (): void =>
  void links.open('tamsaplumo://requestfromtamsafamily?request=token').catch(() => undefined);

/** Says whom the password pages serve, and leads there or to support. */
export function offerPasswordPages({ state }: AppHandle, navigation: ScreenNavigation): void {
  const texts = langPack[state.language];
  showQuestion({
    title: texts.message,
    message: texts.forgotPasswordMsg,
    buttons: [
      { text: texts.goForgotPassword, onPress: () => openPasswordPages(navigation, state, 'forgotPassword1') },
      { text: texts.goSupport, onPress: () => openSupport(navigation) },
    ],
  });
}
