/** An address up to its "?" or "#": what follows may be secret, and is no part of a local file's path. */
export const withoutQuery = (address: string): string => address.replace(/[?#].*$/s, '');
