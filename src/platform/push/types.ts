export type Unsubscribe = () => void;

/** A notification as iOS hands it over. */
export interface AppleNotification {
  /** The same whichever way the notification is handed over; a later one in the same words has another. */
  identity: string;
  /** What the phone shows: a record of title and body, or a bare text. */
  alert?: unknown;
  /** The sender's own fields; for a notification that arrived while the app runs they hold the `aps` record too. */
  data?: Record<string, unknown>;
  /** The person has tapped it; else it has just arrived. */
  isTapped?: boolean;
}

/** An entry of the notification centre; its `userInfo` holds the sender's fields and the `aps` record. */
export interface DeliveredNotification {
  /** As in `AppleNotification`. */
  identity: string;
  /** For its removal. */
  identifier: string;
  userInfo: Record<string, unknown>;
}

/** A message as Android hands it over. */
export interface GoogleMessage {
  messageId?: string;
  notification?: { title?: string; body?: string };
  data?: Record<string, unknown>;
}

export interface ApplePush {
  /** Asks for alert, badge and sound, then registers the device; the token arrives as an event. */
  requestPermission(): Promise<void>;
  onToken(listener: (token: string) => void): Unsubscribe;
  onRegistrationError(listener: (error: unknown) => void): Unsubscribe;
  onNotification(listener: (notification: AppleNotification) => void): Unsubscribe;
  /** The notification that launched the app. */
  initialNotification(): Promise<AppleNotification | null>;
  delivered(): Promise<DeliveredNotification[]>;
  removeDelivered(identifier: string): void;
  setBadge(count: number): void;
}

export interface GooglePush {
  requestPermission(): Promise<void>;
  registerDevice(): Promise<void>;
  token(): Promise<string>;
  onTokenRefresh(listener: (token: string) => void): Unsubscribe;
  onMessage(listener: (message: GoogleMessage) => void): Unsubscribe;
  /** Runs headless, also when the system starts the JS runtime only for this message. */
  setBackgroundHandler(handler: (message: GoogleMessage) => Promise<void>): void;
  onOpenedApp(listener: (message: GoogleMessage | null) => void): Unsubscribe;
  initialMessage(): Promise<GoogleMessage | null>;
}

export interface Push {
  apple: ApplePush;
  google: GooglePush;
}
