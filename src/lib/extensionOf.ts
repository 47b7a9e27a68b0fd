/** What follows the last full stop of a name or an address, in lower case; a text without one gives all of itself. */
export const extensionOf = (name: string): string => name.slice(name.lastIndexOf('.') + 1).toLowerCase();
