import { lastSegment } from '../../lib/lastSegment';

export interface Size {
  width: number;
  height: number;
}

/** The last segment of an embed url's path. */
export const idOfEmbedUrl = (url: string): string => lastSegment(url).split('?')[0]!;

/** The last marker, and all that follows it. */
const lastMarker = /^.*(youtu.be\/|v\/|\/u\/\w\/|embed\/|watch\?)(.*)$/s;

/** The id in any form of a YouTube url; nothing unless it has its 11 characters. */
export function idOfUrl(url: string): string | undefined {
  const [, marker, rest = ''] = lastMarker.exec(url) ?? [];
  const pattern = marker === 'watch?' ? /^(?:[^#]*?&)??v=([^#&?]*)/ : /^\??(?:v?=)?([^#&?]*)/;
  const id = pattern.exec(rest)?.[1];
  return id?.length === 11 ? id : undefined;
}

/** The largest box of 16:9 that fits into an area. */
export const playerSize = ({ width, height }: Size): Size =>
  height <= (width * 9) / 16 ? { width: (height / 9) * 16, height } : { width, height: (width * 9) / 16 };
