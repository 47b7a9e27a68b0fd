/** An url up to its "?" or "#": what follows may be secret, and is no part of a local file's path. */
export const withoutQuery = (url: string): string => url.replace(/[?#].*$/s, '');
