export interface Email {
  to: string[];
  subject: string;
  body: string;
  /** The body is HTML; some mail apps show its text alone. */
  html?: boolean;
}

export interface Mail {
  /** Opens the phone's mail app with a email to finish; tells what became of it as far as the phone says. */
  compose(email: Email): Promise<'saved' | 'cancelled' | 'sent'>;
}
