import { statSync } from 'node:fs';
import { pathOf } from '../support/disk';
import { expoModule, granted } from '../support/native';

/** What was saved to the gallery. */
export const savedAssets: { uri: string; album: string | undefined }[] = [];

function save(uri: string, album?: string): void {
  if (!uri.startsWith('file://') || !statSync(pathOf(uri)).isFile()) throw new Error(`${uri} is no local file.`);
  savedAssets.push({ uri, album });
}

class Album {
  constructor(readonly title: string) {}
  static async get(title: string) {
    return savedAssets.some(({ album }) => album === title) ? new Album(title) : null;
  }
  static async create(title: string, uris: string[]) {
    uris.forEach((uri) => save(uri, title));
    return new Album(title);
  }
}

class Asset {
  static async create(uri: string, album?: Album) {
    save(uri, album?.title);
    return new Asset();
  }
}

export const mediaLibrary = expoModule('ExpoMediaLibraryNext', {
  Album,
  Asset,
  Query: class {},
  requestPermissionsAsync: jest.fn(async (_writeOnly: boolean, _kinds?: string[]) => granted),
});
