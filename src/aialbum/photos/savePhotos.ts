import { fillIn } from '../../lib/languages';
import { maySavePhotos, type Operation } from '../../shell';
import { runPhotos } from '../../viewers';
import { tell } from '../alerts';
import { galleryAlbum } from '../galleryAlbum';
import type { AIPhoto } from '../records';
import { savingTexts } from './texts';

/** What the progress box of a download shows. */
export interface Download {
  /** As "2/3". */
  downloadCount: string;
  /** Of the photo in work, in whole percent. */
  downloadProgress: number;
}

interface Saving extends Operation {
  directory: string;
  /** Null hides the box. */
  show(download: Download | null): void;
}

/**
 * Saves photos to the gallery, one at a time. A failure is told, and the box stays away until the next photo is saved. The
 * others go on, unless a second download in a row fails. Resolves as the last alert comes up, with what is left of a run that
 * has ended early: those that weren't tried come first, or the next run would end at the same two again.
 */
export async function savePhotos(photos: readonly AIPhoto[], { client, isStale, directory, show }: Saving) {
  const { language } = client;
  if (!(await maySavePhotos(language))) return [...photos];
  const { downloadDone, downloadError } = savingTexts[language];
  let last = photos.length - 1;
  let hidden = false;
  let failedDownloads = 0;
  const report = (index: number, downloadProgress = 0) =>
    show(hidden ? null : { downloadCount: `${index + 1}/${photos.length}`, downloadProgress });

  const saved = await runPhotos({
    urls: photos.map(({ file }) => file),
    directory,
    album: galleryAlbum,
    waits: { beforeSave: 500, beforeNext: 500 },
    isStale,
    onStart: report,
    onProgress: report,
    onSaved(index) {
      hidden = false;
      failedDownloads = 0;
      if (index < last) report(index + 1);
    },
    async onFailure(index, step) {
      if (step === 'download') failedDownloads += 1;
      if (failedDownloads === 2) last = index;
      if (index === last) return false;
      hidden = true;
      show(null);
      await new Promise<void>((resolve) => tell(language, fillIn(downloadError, { count: index + 1 }), resolve));
      return true;
    },
  });
  if (isStale()) return [];
  show(null);
  const isDone = saved.includes(last);
  tell(language, fillIn(isDone ? downloadDone : downloadError, { photoLength: saved.length, count: last + 1 }));
  const untried = photos.slice(last + 1);
  if (untried.length === 0) return [];
  return [...untried, ...photos.slice(0, last + 1).filter((_photo, index) => !saved.includes(index))];
}
