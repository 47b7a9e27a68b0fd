import type { LanguageCode } from '../../lib/languages';
import { files, uriOf } from '../../platform/files';
import { showQuestion } from '../../ui';
import { downloadFile } from '../files/downloadFile';
import { langPack } from './texts';
import { copyName } from './videoFiles';

export interface PreDownloadHost {
  language: LanguageCode;
  /** Streams in place of a video that has been downloaded before. */
  streamingVideos: string[];
  /** Never resolves once the screen has closed. */
  pause(): Promise<void>;
  isClosed(): boolean;
  onRate(percentage: number): void;
}

type Choice = 'download' | 'copy' | 'stream';

function ask(hasCopy: boolean, language: LanguageCode): Promise<Choice> {
  const texts = langPack[language];
  return new Promise((resolve) => {
    const button = (text: string, choice: Choice) => ({ text, onPress: () => resolve(choice) });
    showQuestion({
      title: texts.confirmation,
      message: hasCopy ? texts.doYouRedownload : texts.doYouDownload,
      buttons: hasCopy
        ? [button(texts.useDownload, 'copy'), button(texts.downloadAgain, 'download'), button(texts.useHLS, 'stream')]
        : [button(texts.yes, 'download'), button(texts.no, 'stream')],
      onUnanswered: () => resolve('stream'),
    });
  });
}

/** Asks for each video whether to download it, and returns what is to be played. After a failure everything streams. */
export async function preDownload(urls: string[], host: PreDownloadHost): Promise<string[]> {
  const { temporary } = files.folders;
  const [stream = ''] = host.streamingVideos;
  const chosen: string[] = [];
  const onProgress = (done: number, total: number) => {
    const percentage = Math.floor(((chosen.length + done / total) / urls.length) * 100);
    if (total > 0 && percentage % 5 === 0) host.onRate(percentage);
  };

  for (const url of urls) {
    if (chosen.length > 0) await host.pause();
    const name = copyName(url);
    const copy = `${temporary}/${name}`;
    const hasCopy = await files.exists(copy).catch(() => undefined);
    if (hasCopy === undefined || host.isClosed()) return host.pause().then(() => urls);

    const choice = await ask(hasCopy, host.language);
    if (choice === 'download' && !(await downloadFile(url, temporary, name, onProgress).catch(() => ''))) return urls;
    if (choice === 'stream') chosen.push(hasCopy && stream.includes('.m3u8') ? stream : url);
    else chosen.push(uriOf(copy));
  }
  host.onRate(100);
  await host.pause();
  return chosen;
}
