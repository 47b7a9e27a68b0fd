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

export const folderOf = (path: string): string => path.slice(0, path.lastIndexOf('/'));
