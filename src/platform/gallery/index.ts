import { Album, Asset, AssetField, MediaType, Query, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import { encodedUri } from '../files/paths';
import { listNewest } from './listNewest';
import type { Gallery } from './types';

export type * from './types';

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
  async save(uri, kind, album) {
    const file = encodedUri(uri);
    // iOS shows an app its albums only together with the pictures; Android always shows it its own.
    const addOnly = !album || Platform.OS === 'android';
    const { granted, accessPrivileges } = await requestPermissionsAsync(addOnly, [kind]);
    if (!granted) throw new Error('The app may not save to the gallery.');

    // With limited library access the asset is still saved, outside the album.
    if (!album || (Platform.OS === 'ios' && accessPrivileges === 'limited')) {
      await Asset.create(file);
      return;
    }
    const existing = await Album.get(album);
    if (existing) await Asset.create(file, existing);
    else await Album.create(album, [file]);
  },
};
