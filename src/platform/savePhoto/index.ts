import { gallery } from '../gallery';
import { rnLog } from '../log';

export const TMSavePhoto = {
  /** Saves a local photo into an album of the gallery, and only logs a failure. */
  savePhoto(uri: string, album: string): void {
    gallery.save(uri, 'photo', album).catch((error: unknown) => rnLog('savePhoto', error));
  },
};
