export interface Letter {
  to: string[];
  subject: string;
  body: string;
  /** The body is HTML; some mail apps show its text alone. */
  html?: boolean;
}

export interface Mail {
  /** Opens the phone's mail app with a letter to finish; tells what became of it as far as the phone says. */
  compose(letter: Letter): Promise<'saved' | 'cancelled' | 'sent'>;
}
