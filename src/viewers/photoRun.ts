import { lastSegment } from '../lib/lastSegment';
import { wait } from '../lib/wait';
import { withoutQuery } from '../lib/withoutQuery';
import { files, uriOf } from '../platform/files';
import { gallery } from '../platform/gallery';
import { rnLog } from '../platform/log';
import { downloadFile } from './files/downloadFile';
import { safeFileName } from './files/safeFileName';

/** The name of a photo's local copy: the last segment of its url. The gallery takes no file without an extension. */
export function photoFileName(url: string): string {
  const name = safeFileName(lastSegment(withoutQuery(url)));
  return name.includes('.') ? name : `${name}.jpg`;
}

export interface PhotoRun {
  /** In the order in which they are saved. An empty one counts as a failed download. */
  urls: readonly string[];
  /** The copies go into a folder of their own in here until they are in the gallery. */
  directory: string;
  /** `photoFileName` when absent. */
  localName?: (url: string) => string;
  /** Applied to each url before its download. */
  encode?: (url: string) => string;
  /** The album in the phone's gallery. */
  album: string;
  /** In milliseconds: from a download to its save, and from there, or from a failure, to the next download. */
  waits: { beforeSave: number; beforeNext: number };
  /** Once it is true the run ends without another step or callback. */
  isStale(): boolean;
  /** Positions count from 0. */
  onStart?(index: number): void;
  onProgress?(index: number, percent: number): void;
  onDownloaded?(index: number): void;
  onSaved?(index: number): void;
  /** The run waits for the result: whether to go on. */
  onFailure(index: number, step: 'download' | 'save'): Promise<boolean>;
}

/** Downloads photos and saves them to the gallery, one at a time. Returns the positions of the saved ones. */
export async function runPhotos(run: PhotoRun): Promise<number[]> {
  const saved: number[] = [];
  for (const [index, url] of run.urls.entries()) {
    if (index > 0) await wait(run.waits.beforeNext);
    if (run.isStale()) break;
    const outcome = await savePhoto(run, url, index);
    if (outcome === 'saved') saved.push(index);
    if (run.isStale()) break;
    if (outcome === 'saved') run.onSaved?.(index);
    else if (!(await run.onFailure(index, outcome))) break;
  }
  return saved;
}

/** Returns "saved", or the step that failed. */
async function savePhoto(run: PhotoRun, url: string, index: number): Promise<'saved' | 'download' | 'save'> {
  run.onStart?.(index);
  const file = await download(run, url, index).catch((error) => void rnLog('runPhotos', String(error)));
  if (file === undefined || run.isStale()) return 'download';
  run.onDownloaded?.(index);
  await wait(run.waits.beforeSave);
  try {
    await gallery.save(uriOf(file), 'photo', run.album).finally(() => files.remove(file).catch(() => undefined));
    rnLog(`loopCount_${index + 1}`, { saved: true });
    return 'saved';
  } catch (error) {
    rnLog('runPhotos', String(error));
    return 'save';
  }
}

async function download(run: PhotoRun, url: string, index: number): Promise<string> {
  if (!url) throw new Error('The photo has no url.');
  rnLog('theURL:', withoutQuery(url));
  const name = (run.localName ?? photoFileName)(url);
  return downloadFile(run.encode?.(url) ?? url, `${run.directory}/saved-photos`, name, (done, total) => {
    if (total > 0 && !run.isStale()) run.onProgress?.(index, Math.floor((done / total) * 100));
  });
}
