import { extensionOf } from '../../lib/extensionOf';
import { lastSegment } from '../../lib/lastSegment';
import { withoutQuery } from '../../lib/withoutQuery';
import type { SystemName } from '../../platform/system';
import type { NoticeAttachment } from '../records';

/** An iPhone shows most files from where they are; Android's viewers want them on the phone. */
export const needsDownload = ({ file }: NoticeAttachment, os: SystemName): boolean =>
  !file.startsWith('data:') && (os === 'android' || ['pdf', 'mp3', 'mp4'].includes(extensionOf(withoutQuery(file))));

/** A file without a name of its own goes by the last segment of its url. */
export const fileNameOf = ({ file, file_name }: NoticeAttachment): string =>
  file_name || lastSegment(withoutQuery(file));

/** The name of a notice's file on the phone, with an extension that the phone's own player takes. */
export function localName(noticeId: string | number, file: NoticeAttachment, os: SystemName): string {
  const name = fileNameOf(file).toLowerCase();
  return `${noticeId}_${os === 'ios' ? name.replace('.mp4', '.mov') : name.replace('.mp3', '.mp4')}`;
}
