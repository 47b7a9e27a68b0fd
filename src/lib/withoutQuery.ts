/** A URL without query string and fragment, which may be secret and are no part of a local path. */
export const withoutQuery = (url: string): string => url.replace(/[?#].*$/s, '');
