import type { ReactNode } from 'react';
import { system } from '../platform/system';
import { AlertCard, type AlertButton } from './AlertCard';
import { type LayerOptions, openLayer, openQuestion } from './layers';

export type { AlertButton };

export interface AlertOptions {
  title: string;
  message?: string;
  buttons: AlertButton[];
  /** Whether a tap outside or the back key closes it. iOS never does that. */
  dismissable?: boolean;
}

/**
 * Says or asks something that must not be missed, from anywhere in the code. It stays whatever becomes of the screens
 * beneath it. Several lie one above the other.
 */
export const showAlert = (options: AlertOptions): void =>
  openAlert(options, (layer, content) => openLayer(layer, content).close);

/** An outcome, with the one button that acknowledges it. */
export const showMessage = (title: string, message: string, button: string, onPress?: () => void): void =>
  showAlert({ title, message, buttons: [{ text: button, ...(onPress && { onPress }) }] });

interface QuestionOptions extends AlertOptions {
  /** In place of its "No". */
  onUnanswered?: () => void;
}

/**
 * A screen's question, such as whether to delete something. Only one is open at a time, and it closes when its screen
 * does, when another covers that, and when another member signs in. Whatever ends it unanswered, or keeps it from
 * opening, counts as its "No": the only button, or the one whose style is "cancel".
 */
export function showQuestion({ onUnanswered, ...options }: QuestionOptions): void {
  const { buttons } = options;
  const no = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  const unanswered = () => (onUnanswered ?? no?.onPress)?.();
  openAlert(options, (layer, content) => openQuestion(layer, content, unanswered), unanswered);
}

function openAlert(
  { dismissable = false, ...alert }: AlertOptions,
  open: (layer: LayerOptions, content: ReactNode) => () => boolean,
  dismissed?: () => void,
): void {
  const choose = (button: AlertButton) => {
    if (close()) button.onPress?.();
  };
  const dismiss = () => {
    if (dismissable && system.os === 'android' && close()) dismissed?.();
  };
  const close = open(
    { level: 'alert', place: 'center', dim: true, onPressOutside: dismiss, onBack: dismiss },
    <AlertCard {...alert} onChoose={choose} />,
  );
}
