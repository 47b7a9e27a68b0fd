import { createContext, useContext, useId } from 'react';

/** What a screen tells its form of the send that is under way. */
export interface Sending {
  isSending: boolean;
  /** The button that was pressed last. */
  pressed?: string;
}

/** Each screen provides its own: see `unlessRunning`. */
export const SendingContext = createContext<Sending>({ isSending: false });

/** While a form is being sent nothing in it can be changed. */
export const useIsSending = (): boolean => useContext(SendingContext).isSending;

/** For a button: whether the send that is under way is its own, and what to call as it is pressed. */
export function useOwnSend(): [isSending: boolean, notePress: () => void] {
  const sending = useContext(SendingContext);
  const id = useId();
  // A tap on another button meanwhile doesn't take the dots there.
  return [sending.isSending && sending.pressed === id, () => void (sending.isSending || (sending.pressed = id))];
}
