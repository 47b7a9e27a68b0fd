/** An address up to its "?" or "#": what follows may be secret, and is no part of a local file's path. */
export const withoutQuery = (address: string): string => address.replace(/[?#].*$/s, '');

/** A text for the diagnostic log, in which every address ends before its "?" or "#". */
export const withoutQueries = (text: string): string => text.replace(/[?#][^\s"'<>]*/g, '');
