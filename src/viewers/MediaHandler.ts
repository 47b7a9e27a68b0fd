import { extensionOf } from '../lib/extensionOf';
import { wait } from '../lib/wait';
import { files, isLocal } from '../platform/files';
import { gallery } from '../platform/gallery';
import { shareSheet } from '../platform/shareSheet';
import { showToast } from '../ui';
import { downloadFile } from './files/downloadFile';
import { forSystem } from './shareResource';

const videos = ['mp4', 'mov'];
const photos = ['mp3', 'png', 'jpg', 'jpeg'];

/** A share sheet that can't open says so within this time. */
const opening = 300;

/** Takes one media file to the photo gallery, a PDF to other apps, and tells by a toast how that went. */
export class MediaHandler {
  private url = '';

  setUrl(url: string): void {
    this.url = url;
  }

  async action(): Promise<void> {
    try {
      if (!this.url) throw new Error('URL is empty');
      const extension = extensionOf(this.url);
      const path = isLocal(this.url) ? this.url : await this.downloadFile(extension);
      if (extension === 'pdf') await this.shareFile(path, 'application/pdf');
      else if ([...videos, ...photos].includes(extension)) await this.saveToAlbum(path, extension);
      else throw new Error('Unsupported file format');
    } catch (error) {
      showToast({
        kind: 'error',
        title: 'Action Failed',
        text: error instanceof Error ? error.message : String(error),
      });
    }
  }

  /** Brings the file to the phone and returns its plain path. */
  downloadFile(extension: string): Promise<string> {
    return downloadFile(this.url, files.folders.cache, `temp_file_${Date.now()}.${extension}`);
  }

  async saveToAlbum(path: string, extension: string): Promise<void> {
    await gallery.save(forSystem(path), videos.includes(extension) ? 'video' : 'photo');
    showToast({ kind: 'success', title: 'Success', text: 'Saved to gallery successfully!' });
  }

  async shareFile(path: string, type: string): Promise<void> {
    await Promise.race([shareSheet.open({ files: [forSystem(path)], type }), wait(opening)]);
    showToast({ kind: 'success', title: 'Complete', text: 'Share menu opened' });
  }
}
