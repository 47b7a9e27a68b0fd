const scheme = 'file://';

export const isLocal = (uri: string): boolean => uri.startsWith(scheme);

/** The "file://" uri of a path; an uri stays as it is. */
export const uriOf = (file: string): string => (isLocal(file) ? file : scheme + file);

/** The path behind a "file://" uri, which the phone's pickers write with percent signs; a path stays as it is. */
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
