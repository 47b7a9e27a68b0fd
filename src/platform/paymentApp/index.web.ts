import { phone } from '../browserPhone';
import { nativeEvents } from '../nativeEvents';
import { isAppUrl } from './isAppUrl';
import type { CallPaymentApp } from './types';

export type * from './types';

/** Opens a new tab. A test sends the outcome: `phone.emit('onPaymentActivityChanged', …)`. */
export const callPaymentApp: CallPaymentApp = async (url) => {
  if (!isAppUrl(url)) return nativeEvents.emit('onPaymentActivityChanged', 'ERROR_INTENT_INIT');
  if (!phone.paymentApp) return nativeEvents.emit('onPaymentActivityChanged', 'ERROR_PAYMENT_APP');
  phone.payments.push(url);
  window.open(url, '_blank', 'noopener');
};
