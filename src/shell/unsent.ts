import type { Id } from '../api';
import type { LanguageCode } from '../lib/languages';
import { showQuestion } from '../ui/alert';
import { endQuestion } from '../ui/layers';
import { type Client, memberKey } from './client';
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

function mayDrop(language: LanguageCode, question = langPack[language].doYouExit): Promise<boolean> {
  const { message, yes, no } = langPack[language];
  return new Promise((resolve) => {
    const keep = () => resolve(false);
    showQuestion({
      title: message,
      message: question,
      buttons: [
        { text: yes, onPress: () => resolve(true) },
        { text: no, onPress: keep },
      ],
      onUnanswered: keep,
    });
  });
}

/** Asks whether what was typed, chosen or taken may go. */
export const askToDrop = (language: LanguageCode, drop: () => void, question?: string): void =>
  void mayDrop(language, question).then((may) => may && drop());

/**
 * For what closes the open screens from outside, such as a notification. Asks once where one of them holds something.
 * Resolves when `close` has ended, or wasn't to be.
 */
export async function unlessUnsent(app: Pick<RootAccess, 'state'>, close: () => void | Promise<void>): Promise<void> {
  if ([...openScreens].some(({ hasUnsent }) => hasUnsent)) {
    // What a screen asks would end with the screen.
    endQuestion();
    if (!(await mayDrop(app.state.language))) return;
  }
  await close();
}

/**
 * What was entered in a form that has closed while it was sent, and could not be sent: the member finds it there when they
 * open the form the next time, for as long as the app lives.
 */
export function unsentForms<Form>() {
  const forms = new Map<string, Form>();
  const keyOf = ({ member }: Client, what: Id) => `${memberKey({ asyncStorage: member })} ${what}`;
  return {
    keep: (client: Client, what: Id, form: Form) => void forms.set(keyOf(client, what), form),
    take(client: Client, what: Id): Form | undefined {
      const form = forms.get(keyOf(client, what));
      forms.delete(keyOf(client, what));
      return form;
    },
  };
}
