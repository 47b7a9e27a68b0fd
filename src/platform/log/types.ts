/**
 * One line to the phone's diagnostic log. It takes out tokens, passwords, verification codes, device identifiers and the
 * queries of urls, known by their field names: a secret passed bare, without its name, can't be known.
 */
export type Log = (tag: string, value?: unknown) => void;
