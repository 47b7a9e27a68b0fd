import { withoutQuery } from '../../lib/withoutQuery';

/** The file name at the end of an address, up to a second full stop; null when it has no extension. */
export function pictureName(address: string): string | null {
  const [name, extension] = (withoutQuery(address).split('/').at(-1) ?? '').split('.');
  return extension === undefined ? null : `${name}.${extension}`;
}
