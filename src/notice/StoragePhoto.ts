import { TMSavePhoto } from '../platform/savePhoto';

export class StoragePhoto {
  static savePhoto(uri: string, album: string): void {
    TMSavePhoto.savePhoto(uri, album);
  }
}
