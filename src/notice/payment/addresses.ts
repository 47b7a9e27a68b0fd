import type { Settings } from '../../platform/settings';

export type PaymentEnd = 'paymentSuccess' | 'paymentCancel';

/** How the payment has ended, on the page that says so. */
export function endAt(address: string): PaymentEnd | null {
  if (address.includes('/school/notice/success')) return 'paymentSuccess';
  return address.includes('/school/notice/cancel') ? 'paymentCancel' : null;
}

/** PayPal or AlipayHK shows that it has taken the money: nothing is left to cancel. */
export function showsResult(
  address: string,
  { paypalHost, walletCashierHost }: Pick<Settings, 'paypalHost' | 'walletCashierHost'>,
): boolean {
  const holds = (...parts: string[]) => parts.every((part) => address.includes(part));
  return (
    holds(paypalHost, '/checkout/done') ||
    (holds(walletCashierHost, '/cashier/result.htm', 'sessionId', 'orderId') && !holds('error'))
  );
}

function hostOf(address: string): string {
  try {
    return new URL(address).host;
  } catch {
    return '';
  }
}

/** Whether a page belongs to the payment site: only those may ask the app for something. */
export function isPaymentSite(page: string, ownAddresses: string[], paymentHosts: string[]): boolean {
  const host = hostOf(page);
  return host !== '' && [...ownAddresses.map(hostOf), ...paymentHosts].includes(host);
}
