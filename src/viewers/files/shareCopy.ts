import { lastSegment } from '../../lib/lastSegment';
import { withoutQuery } from '../../lib/withoutQuery';

/**
 * The name under which a remote file is handed to other apps and to the gallery: the first two parts of its last
 * segment, without the query. Nothing when the segment has no full stop.
 */
export function shareCopyName(url: string): string | undefined {
  const [name, extension] = lastSegment(withoutQuery(url)).split('.');
  return extension === undefined ? undefined : `${name}.${extension}`;
}
