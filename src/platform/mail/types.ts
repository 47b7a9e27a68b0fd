export interface Email {
  to: string[];
  subject: string;
  body: string;
  /** The body is HTML; some mail apps show its text alone. */
  html?: boolean;
}

/** A real Android phone always gives "unknown", of which nobody is told. */
export type MailOutcome = 'saved' | 'cancelled' | 'sent' | 'error' | 'unknown';

export interface Mail {
  /** Opens the system's mail composer and resolves with the outcome. Rejects when the composer can't start. */
  compose(email: Email): Promise<MailOutcome>;
}
