/**
 * Opens the FPS payment app with a URL. The outcome arrives later as the native event
 * `onPaymentActivityChanged`; an iPhone comes back by the link that the settings call `fpsReturnAddress`.
 */
export type CallPaymentApp = (url: string) => Promise<void>;
