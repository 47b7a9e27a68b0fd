/** Events from the native side, by name. */
export interface NativeEventMap {
  /** A chat push that iOS hands over by itself: the record or its JSON text. */
  onChatRoomNotificationReceived: unknown;
  /** The notice screens are to fetch again. */
  reloadNoticeViews: string;
  /** "RESULT_OK", "RESULT_CANCELED", "ERROR_PAYMENT_APP" or "ERROR_INTENT_INIT". */
  onPaymentActivityChanged: string;
  /** The message inbox is to fetch again. */
  noticeSignResultDidChange: string;
}

export interface NativeEvents {
  on<Name extends keyof NativeEventMap>(name: Name, listener: (payload: NativeEventMap[Name]) => void): () => void;
  emit<Name extends keyof NativeEventMap>(name: Name, payload: NativeEventMap[Name]): void;
}
