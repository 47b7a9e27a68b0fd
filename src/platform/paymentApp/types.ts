/**
 * Opens the FPS payment app at an url. What becomes of it arrives later as the native event
 * `onPaymentActivityChanged`; an iPhone comes back by the link that the settings call `fpsReturnAddress`.
 */
export type CallPaymentApp = (url: string) => Promise<void>;
