export interface Email {
  to: string[];
  subject: string;
  body: string;
  /** The body is HTML; some mail apps show its text alone. */
  html?: boolean;
}

/** Nobody is told of "unknown", which a real Android phone always gives. */
export type MailOutcome = 'saved' | 'cancelled' | 'sent' | 'error' | 'unknown';

export interface Mail {
  /** Opens the system's mail composer and resolves with the outcome. Rejects when the composer can't start. */
  compose(email: Email): Promise<MailOutcome>;
}
