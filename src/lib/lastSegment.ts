/** What follows the last slash of a path or URL; the whole string when it has none. */
export const lastSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);
