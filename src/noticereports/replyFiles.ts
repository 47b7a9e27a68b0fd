import type { Id } from '../api';
import { wait } from '../lib/wait';
import { withoutQuery } from '../lib/withoutQuery';
import { type AnswerFile, fileNameOf } from '../notice';
import { files, uriOf } from '../platform/files';
import { system } from '../platform/system';
import { downloadToOpen, fileKind, safeFileName } from '../viewers';

/** An iPhone shows all but photos and PDFs from where they are. */
export function needsDownload({ file }: AnswerFile): boolean {
  const kind = fileKind(withoutQuery(file));
  return system.os === 'android' || kind === 'photo' || kind === 'pdf';
}

/**
 * With the file's id in it, one family's "image.jpg" never opens as another's. A file without an id gets a new name each
 * time, since the image cache goes by the name too.
 */
function localName(noticeId: Id, file: AnswerFile): string {
  const name = fileNameOf(file).toLowerCase();
  const id = file.id === '' ? `t${Date.now()}` : file.id;
  return safeFileName(`${noticeId}_${id}_${system.os === 'ios' ? name.replace('.mp4', '.mov') : name}`);
}

/** The uri to open: an earlier copy, a new one, or the remote file when the download fails. */
export async function copyToOpen(
  noticeId: Id,
  file: AnswerFile,
  onPercent: (percent: number) => void,
): Promise<string> {
  const name = localName(noticeId, file);
  const { temporary } = files.folders;
  const copies = await files.list(temporary).catch(() => []);
  if (!copies.some((copy) => copy.name === name)) return downloadToOpen(file.file, name, onPercent);
  onPercent(100);
  await wait(250);
  return uriOf(`${temporary}/${name}`);
}
