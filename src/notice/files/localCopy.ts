import { extensionOf } from '../../lib/extensionOf';
import { lastSegment } from '../../lib/lastSegment';
import { withoutQuery } from '../../lib/withoutQuery';
import type { SystemName } from '../../platform/system';
import { fileKind } from '../../viewers';
import type { NoticeAttachment } from '../records';

/** An iPhone shows most files from where they are, if the url says what they are; Android's viewers want them on the phone. */
export function needsDownload({ file }: NoticeAttachment, os: SystemName): boolean {
  const url = withoutQuery(file);
  if (file.startsWith('data:')) return false;
  return os === 'android' || ['pdf', 'mp3', 'mp4'].includes(extensionOf(url)) || !fileKind(url);
}

/** A file without a name of its own goes by the last segment of its url. */
export const fileNameOf = ({ file, file_name }: NoticeAttachment): string =>
  file_name || lastSegment(withoutQuery(file));

/** The name of a notice's file on the phone, with an extension that the phone's own player takes. */
export function localName(noticeId: string | number, file: NoticeAttachment, os: SystemName): string {
  const url = withoutQuery(file.file);
  const given = fileNameOf(file).toLowerCase();
  const name = fileKind(given) || !fileKind(url) ? given : `${given}.${extensionOf(url)}`;
  return `${noticeId}_${os === 'ios' ? name.replace('.mp4', '.mov') : name.replace('.mp3', '.mp4')}`;
}
