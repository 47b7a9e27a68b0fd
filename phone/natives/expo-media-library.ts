import { statSync } from 'node:fs';
import { pathOf, sampleFile } from '../support/disk';
import { denied, expoModule, granted, isIos } from '../support/native';

/** What was saved to the gallery. */
export const savedAssets: { uri: string; album: string | undefined }[] = [];

type Access = 'all' | 'limited' | 'none';

/** What the person lets the app do: with the whole gallery, and where that is refused, by adding alone. */
export const galleryAccess: Record<'full' | 'adding', Access> = { full: 'all', adding: 'all' };

const accessTo = (writeOnly: boolean): Access =>
  writeOnly && galleryAccess.full === 'none' ? galleryAccess.adding : galleryAccess.full;

function requirePermission(isGranted: boolean): void {
  if (!isGranted) throw new Error('Unable to grant permissions');
}

/** On iOS albums are out of reach even with limited access. */
const requireAlbums = () => requirePermission(!isIos || galleryAccess.full === 'all');

function save(uri: string, album?: string): void {
  requirePermission(accessTo(true) !== 'none');
  if (!uri.startsWith('file://') || !statSync(pathOf(uri)).isFile()) throw new Error(`${uri} is no local file.`);
  savedAssets.push({ uri, album });
}

class Album {
  constructor(readonly title: string) {}
  static async get(title: string) {
    requireAlbums();
    return savedAssets.some(({ album }) => album === title) ? new Album(title) : null;
  }
  static async create(title: string, uris: string[]) {
    requireAlbums();
    uris.forEach((uri) => save(uri, title));
    return new Album(title);
  }
}

/** What the gallery lists, the newest first. */
const shelved = [
  { filename: 'kite.jpg', mediaType: 'image' },
  { filename: 'balloons.mp4', mediaType: 'video' },
].map((asset) => ({ ...asset, id: `${isIos ? 'ph://' : 'content://media/external/'}${asset.filename}` }));

class Query {
  private found = shelved;
  private from = 0;
  private count = Infinity;
  eq(_field: 'mediaType', value: string) {
    this.found = shelved.filter(({ mediaType }) => mediaType === value);
    return this;
  }
  orderBy() {
    return this;
  }
  offset(from: number) {
    this.from = from;
    return this;
  }
  limit(count: number) {
    this.count = count;
    return this;
  }
  async exeForMetadata() {
    return this.found.slice(this.from, this.from + this.count);
  }
}

class Asset {
  constructor(readonly id = '') {}
  async getUri() {
    const { filename, mediaType } = shelved.find(({ id }) => id === this.id)!;
    return sampleFile(filename) + (isIos && mediaType === 'video' ? '#YnBsaXN0MDA' : '');
  }
  static async create(uri: string, album?: Album) {
    save(uri, album?.title);
    return new Asset();
  }
}

export const mediaLibrary = expoModule('ExpoMediaLibraryNext', {
  Album,
  Asset,
  Query,
  requestPermissionsAsync: jest.fn(async (writeOnly: boolean, _kinds?: string[]) => {
    const accessPrivileges = accessTo(writeOnly);
    return { ...(accessPrivileges === 'none' ? denied : granted), accessPrivileges };
  }),
});
