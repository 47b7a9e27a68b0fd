export interface Email {
  to: string[];
  subject: string;
  body: string;
  /** The body is HTML; some mail apps show its text alone. */
  html?: boolean;
}

export interface Mail {
  /** Opens the system's mail composer; resolves with the outcome, as far as the system reports it. */
  compose(email: Email): Promise<'saved' | 'cancelled' | 'sent'>;
}
