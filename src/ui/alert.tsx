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

/** Says or asks something that must not be missed, from anywhere in the code. Several lie one above the other. */
export function showAlert({ dismissable = false, ...alert }: AlertOptions): void {
  let open = true;
  const close = () => {
    open = false;
    layer.close();
  };
  const choose = (button: AlertButton) => {
    if (!open) return;
    close();
    button.onPress?.();
  };
  const dismiss = dismissable && system.os === 'android' ? close : () => undefined;
  const layer = openLayer(
    { level: 'alert', place: 'center', dim: true, onPressOutside: dismiss, onBack: dismiss },
    <AlertCard {...alert} onChoose={choose} />,
  );
}
