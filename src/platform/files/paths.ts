const scheme = 'file://';

export const isLocal = (uri: string): boolean => uri.startsWith(scheme);

/** The "file://" URI of a path; a URI is returned as it is. */
export const uriOf = (file: string): string => (isLocal(file) ? file : scheme + file);

/** The path of a "file://" URI, which the pickers percent-encode; a path is returned as it is. */
export function pathOf(file: string): string {
  if (!isLocal(file)) return file;
  const path = file.slice(scheme.length);
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

const percentEncoded = (text: string) =>
  Array.from(new TextEncoder().encode(text), (byte) => `%${byte.toString(16).toUpperCase().padStart(2, '0')}`).join('');

export const encodedPath = (file: string): string => pathOf(file).replace(/[^\w./-]+/g, percentEncoded);

/** Android takes a file's MIME type from its uri, and finds none when that holds Chinese characters or spaces. */
export const encodedUri = (file: string): string => uriOf(encodedPath(file));

export const folderOf = (path: string): string => path.slice(0, path.lastIndexOf('/'));
