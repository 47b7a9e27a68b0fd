import { lastSegment } from '../lib/lastSegment';
import { withoutQuery } from '../lib/withoutQuery';
import { phone } from './browserPhone';
import { uriOf, isLocal, pathOf } from './files/paths';

const objectUrls = new WeakMap<Blob, string>();

/** The file at a path or "file://" URI; a query string is ignored. */
export function readFile(file: string): Blob {
  const found = phone.files[pathOf(file)] ?? phone.files[pathOf(withoutQuery(file))];
  if (!found) throw new Error(`There is no file ${pathOf(file)} on this phone.`);
  return found;
}

/** Stores a file on the browser's phone and returns its URI. */
export function keepFile(path: string, content: Blob): string {
  phone.files[path] = content;
  return uriOf(path);
}

/** A URI that the page can load: a file of the browser's phone gets an object URL. */
export function displayUri(uri: string): string {
  if (!isLocal(uri) && !(uri in phone.files)) return uri;
  try {
    const file = readFile(uri);
    const known = objectUrls.get(file) ?? URL.createObjectURL(file);
    objectUrls.set(file, known);
    return known;
  } catch {
    return uri;
  }
}

/** Lets the browser save a file, so that whoever tries the app out gets it. */
export function handOver(file: string, content: Blob): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = lastSegment(pathOf(file));
  link.click();
  URL.revokeObjectURL(link.href);
}
