import { Album, Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';
import { pathOf, uriOf } from '../files/paths';
import type { Gallery } from './types';

export type * from './types';

const percentEncoded = (text: string) =>
  Array.from(new TextEncoder().encode(text), (byte) => `%${byte.toString(16).toUpperCase().padStart(2, '0')}`).join('');

/** Android 11 and later take the MIME type from the uri, and find none when it holds Chinese characters or blanks. */
const encodedUri = (file: string) => uriOf(pathOf(file).replace(/[^\w./-]+/g, percentEncoded));

export const gallery: Gallery = {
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
