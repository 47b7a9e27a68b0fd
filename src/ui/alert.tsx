import { system } from '../platform/system';
import { AlertCard, type AlertButton } from './AlertCard';
import { openLayer } from './layers';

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
export const showAlert = (options: AlertOptions): void => openAlert(options, false);

/** An outcome, with the one button that acknowledges it. */
export const showMessage = (title: string, message: string, button: string, onPress?: () => void): void =>
  showAlert({ title, message, buttons: [{ text: button, ...(onPress && { onPress }) }] });

/** A screen's question, such as whether to delete something. It closes unanswered when the screen does. */
export const showQuestion = (options: AlertOptions): void => openAlert(options, true);

function openAlert({ dismissable = false, ...alert }: AlertOptions, closesWithScreen: boolean): void {
  const choose = (button: AlertButton) => {
    if (layer.close()) button.onPress?.();
  };
  const dismiss = () => {
    if (dismissable && system.os === 'android') layer.close();
  };
  const layer = openLayer(
    { level: 'alert', place: 'center', dim: true, closesWithScreen, onPressOutside: dismiss, onBack: dismiss },
    <AlertCard {...alert} onChoose={choose} />,
  );
}
