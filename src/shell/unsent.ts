import type { LanguageCode } from '../lib/languages';
import { showQuestion } from '../ui/alert';
import type { RootAccess } from './contract';
import { langPack } from './texts';

interface Holder {
  readonly hasUnsent: boolean;
}

const openScreens = new Set<Holder>();

/** Called by each screen when it opens; the returned function is for its end. */
export function watchUnsent(screen: Holder): () => void {
  openScreens.add(screen);
  return () => void openScreens.delete(screen);
}

/** Asks whether what was typed, chosen or taken may go. */
export function askToDrop(language: LanguageCode, drop: () => void, question = langPack[language].doYouExit): void {
  const { message, yes, no } = langPack[language];
  showQuestion({ title: message, message: question, buttons: [{ text: yes, onPress: drop }, { text: no }] });
}

/** For what closes the open screens from outside, such as a notification. Asks once where one of them holds something. */
export function unlessUnsent({ state }: Pick<RootAccess, 'state'>, close: () => void): void {
  if ([...openScreens].some(({ hasUnsent }) => hasUnsent)) askToDrop(state.language, close);
  else close();
}
