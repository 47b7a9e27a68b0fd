import { phone } from '../browserPhone';
import { nativeEvents } from '../nativeEvents';
import type { CallPaymentApp } from './types';

export type * from './types';

/** The payment app is a page of its own. Whoever plays it says how it ended: `phone.emit('onPaymentActivityChanged', …)`. */
export const callPaymentApp: CallPaymentApp = async (address) => {
  if (!phone.paymentApp || address === '') return nativeEvents.emit('onPaymentActivityChanged', 'ERROR_PAYMENT_APP');
  phone.payments.push(address);
  window.open(address, '_blank', 'noopener');
};
