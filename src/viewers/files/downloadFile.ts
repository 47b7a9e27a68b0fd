import { encodedUrl } from '../../lib/encodedUrl';
import { wait } from '../../lib/wait';
import { uriOf, files, type OnProgress } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { safeFileName } from './safeFileName';

let downloads = 0;

/**
 * Downloads a file into a folder of the phone under a name that may come from outside, in the place of an earlier one, and
 * returns its path. Until it is whole it has a provisional name, so that nobody takes a part of it for the file.
 */
export async function downloadFile(
  url: string,
  folder: string,
  name: string,
  onProgress?: OnProgress,
): Promise<string> {
  const file = `${folder}/${safeFileName(name)}`;
  const provisional = `${folder}/download-${Date.now()}-${++downloads}.part`;
  try {
    const { status } = await files.download(encodedUrl(url), provisional, onProgress);
    if (status < 200 || status > 299) throw new Error(`The server responded with ${status}.`);
    await files.move(provisional, file);
    return file;
  } catch (error) {
    await files.remove(provisional).catch(() => undefined);
    throw error;
  }
}

/** So long the progress stays at its end before the viewer opens. */
const pause = 250;

/**
 * Downloads a file into the temporary folder for a viewer, reporting whole percent. Returns its local uri, or the
 * remote one when the download failed: the viewer then tries by itself.
 */
export async function downloadToOpen(url: string, name: string, onPercent: (percent: number) => void): Promise<string> {
  const onProgress: OnProgress = (done, total) => {
    rnLog('onprogress', { done, total });
    if (total > 0) onPercent(Math.floor((done / total) * 100));
  };
  const uri = await downloadFile(url, files.folders.temporary, name, onProgress).then(uriOf, () => url);
  await wait(pause);
  return uri;
}
