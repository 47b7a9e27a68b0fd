/** What a page of the payment site says to the app: where its payment app and its QR code are, or what is to be done. */
export type PaymentMessage = { appUrl: string; codeImgUrl: string } | { action: string };

const text = (value: unknown): string => (typeof value === 'string' ? value : '');

/** Reads a page's message; null when it is none of the payment site's. */
export function readPaymentMessage(message: string): PaymentMessage | null {
  let found: Record<string, unknown>;
  try {
    found = Object(JSON.parse(message)) as Record<string, unknown>;
  } catch {
    return null;
  }
  if (['app_url', 'code_img_url', 'pay_url'].every((key) => key in found)) {
    return { appUrl: text(found['app_url']), codeImgUrl: text(found['code_img_url']) };
  }
  return typeof found['action'] === 'string' ? { action: found['action'] } : null;
}
