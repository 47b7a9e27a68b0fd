import type { Id } from '../api';
import { sameId } from '../lib/sameId';
import { showActionSheet } from '../ui';

/** One entry of a filter's list. */
export interface Choice<Key extends Id = Id> {
  id: Key;
  name: string;
}

/** Empty for an id that the list lacks. */
export const nameOf = (choices: readonly Choice[], id: Id | undefined): string =>
  choices.find((choice) => sameId(choice.id, id))?.name ?? '';

/** Offers the names in an action sheet. Its last option cancels, and gives no choice. */
export function askToChoose<Chosen extends Choice>(
  choices: readonly Chosen[],
  { title, cancel }: { title: string; cancel: string },
  onAnswer: (choice: Chosen | undefined) => void,
): void {
  showActionSheet({
    title,
    options: [...choices.map(({ name }) => name), cancel],
    cancelIndex: choices.length,
    onChoose: (index) => onAnswer(choices[index]),
  });
}
