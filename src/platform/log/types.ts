/** One line to the phone's diagnostic log. Tokens, passwords and device identifiers never go in. */
export type Log = (tag: string, value?: unknown) => void;
