import { fillIn, type LanguageCode } from '../../lib/languages';
import { files } from '../../platform/files';
import { maySavePhotos, type Operation, type RouteName, type ScreenBase, type SendOutcome } from '../../shell';
import { showAlert, showMessage } from '../../ui';
import { galleryAlbum, photoFileName, type PhotoRun, runPhotos } from '../../viewers';
import type { AlbumPhoto } from '../records';
import { photoTexts } from './texts';

/** How far a download, delete or upload run has come. */
export interface RunProgress {
  picture: string;
  done: number;
  total: number;
}

export interface Run extends Operation {
  onProgress(progress: RunProgress): void;
}

interface RunningScreen extends Pick<ScreenBase<RouteName>, 'begin' | 'unlessRunning'> {
  setState(change: { run: RunProgress | null }): void;
}

/** Does something with so many photos behind the screen's progress box, one such run at a time. */
export async function runBehindBox(
  screen: RunningScreen,
  total: number,
  work: (run: Run) => Promise<void>,
): Promise<void> {
  if (total === 0) return;
  await screen.unlessRunning('run', async () => {
    const onProgress = (run: RunProgress) => screen.setState({ run });
    onProgress({ picture: '', done: 0, total });
    await work({ ...screen.begin(), onProgress });
    screen.setState({ run: null });
  });
}

/** Shows an alert and resolves when its button is pressed. */
export const tell = (title: string, message: string, language: LanguageCode): Promise<void> =>
  new Promise((resolve) => showMessage(title, message, photoTexts[language].iGotIt, resolve));

/**
 * Sends one request for each item, one after the other, until one fails. It goes on when the screen closes, in the name
 * of the member who began it. Says how many succeeded, and how the last one ended.
 */
export async function sendEach<Item>(
  run: Run,
  items: readonly Item[],
  pictureOf: (item: Item) => string,
  send: (item: Item) => Promise<SendOutcome>,
): Promise<{ done: number; outcome: SendOutcome }> {
  for (const [done, item] of items.entries()) {
    const progress = { picture: pictureOf(item), done, total: items.length };
    run.onProgress(progress);
    const outcome = await send(item);
    if (outcome !== 'done') return { done, outcome };
    run.onProgress({ ...progress, done: done + 1 });
  }
  return { done: items.length, outcome: 'done' };
}

type SavingRules = Pick<PhotoRun, 'directory' | 'localName' | 'encode' | 'waits'>;

export const fromGrid: SavingRules = {
  directory: files.folders.documents,
  localName: (url) => photoFileName(url).split('.').slice(-2).join('.'),
  encode: encodeURI,
  waits: { beforeSave: 500, beforeNext: 500 },
};

export const fromCarousel: SavingRules = {
  directory: files.folders.temporary,
  waits: { beforeSave: 500, beforeNext: 300 },
};

/**
 * Saves photos to the gallery and tells how that went; a missing one counts as a failed download. Resolves when the last
 * alert is closed, with the positions whose marks stay: after a failed download those that aren't in the gallery yet.
 */
export async function saveToGallery(
  run: Run,
  photos: readonly (AlbumPhoto | undefined)[],
  rules: SavingRules,
): Promise<number[]> {
  const { isStale } = run;
  const { language } = run.client;
  if (!(await maySavePhotos(language))) return [...photos.keys()];
  const texts = photoTexts[language];
  const total = photos.length;
  const report = (index: number, done: number) =>
    run.onProgress({ picture: photos[index]?.thumbnail ?? '', done, total });
  let downloadFailed = false;

  const saved = await runPhotos({
    ...rules,
    urls: photos.map((photo) => photo?.origin_file ?? ''),
    album: galleryAlbum,
    isStale,
    onStart: (index) => report(index, index),
    onDownloaded: (index) => report(index, index + 1),
    async onFailure(index, step) {
      downloadFailed = step === 'download';
      if (!downloadFailed && index < total - 1) return askToGoOn(index + 1, language);
      await tell(texts.messageTitle, downloadFailed ? texts.downloadIncompleted : texts.cannotSaveLastPhoto, language);
      return false;
    },
  });
  if (saved.includes(total - 1) && !isStale()) {
    const outcome = saved.length === total ? texts.downloadCompleted : texts.downloadIncompleted;
    await tell(texts.messageTitle, outcome, language);
  }
  return downloadFailed ? [...photos.keys()].filter((index) => !saved.includes(index)) : [];
}

/** The progress box waits for the answer, so the question must not close with a screen that a push has opened. */
function askToGoOn(failed: number, language: LanguageCode): Promise<boolean> {
  const { messageTitle, cannotSavePhoto, proceedToNext, cancelRemain } = photoTexts[language];
  return new Promise((resolve) =>
    showAlert({
      title: messageTitle,
      message: fillIn(cannotSavePhoto, { count: failed }),
      buttons: [
        { text: proceedToNext, onPress: () => resolve(true) },
        { text: cancelRemain, style: 'cancel', onPress: () => resolve(false) },
      ],
    }),
  );
}
