import { Album, Asset, AssetField, MediaType, Query, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import { encodedUri } from '../files/paths';
import { listNewest } from './listNewest';
import type { Gallery, GalleryKind } from './types';

export type * from './types';

/**
 * iOS shows an app its albums only together with all pictures. Whoever refuses that may still let it add some. Android
 * always shows it its own albums.
 */
async function requestSaving(kind: GalleryKind, toAlbum: boolean) {
  const full = Platform.OS === 'ios' && toAlbum ? await requestPermissionsAsync(false) : undefined;
  const { granted } = full?.granted ? full : await requestPermissionsAsync(true, [kind]);
  return { granted, showsAlbums: Platform.OS === 'android' || full?.accessPrivileges === 'all' };
}

export const gallery: Gallery = {
  async list(kind, count, onRefused) {
    // Android's library rejects what the manifest doesn't ask for.
    const { granted } = await requestPermissionsAsync(false, [kind]).catch(() => ({ granted: false }));
    if (!granted) {
      onRefused();
      return { uris: [], hasMore: false };
    }
    return listNewest(kind, count, (offset, limit) =>
      new Query()
        .eq(AssetField.MEDIA_TYPE, kind === 'photo' ? MediaType.IMAGE : MediaType.VIDEO)
        // Android knows no creation time of a file that was downloaded or received.
        .orderBy({
          key: Platform.OS === 'android' ? AssetField.MODIFICATION_TIME : AssetField.CREATION_TIME,
          ascending: false,
        })
        .offset(offset)
        .limit(limit)
        .exeForMetadata(),
    );
  },
  async fileOf(uri) {
    const file = await new Asset(uri).getUri().catch(() => uri);
    // From iOS 18 on a video's url ends in a fragment, which is no part of the file's name.
    return file.replace(/#.*/, '');
  },
  maySavePhotos: async () => (await requestSaving('photo', true)).granted,
  async save(uri, kind, album) {
    const file = encodedUri(uri);
    const { granted, showsAlbums } = await requestSaving(kind, album !== undefined);
    if (!granted) throw new Error('The app may not save to the gallery.');

    if (!album || !showsAlbums) {
      await Asset.create(file);
      return;
    }
    const existing = await Album.get(album);
    if (existing) await Asset.create(file, existing);
    else await Album.create(album, [file]);
  },
};
