/** The extension of a file name or URL, in lower case; the whole string when it has no dot. */
export const extensionOf = (name: string): string => name.slice(name.lastIndexOf('.') + 1).toLowerCase();
