import type { PickerSource } from '../operations';
import { isUsable } from './isUsable';

test.each<[PickerSource, string | undefined, string | null, boolean]>([
  ['photoCamera', 'file:///cache/1.JPG', null, true],
  ['photoCamera', 'file:///cache/1.Jpg', null, false],
  ['photoAlbum', 'file:///cache/1.heic', null, false],
  ['photoAlbum', 'file:///cache/1.mp4', null, false],
  ['photoAlbum', 'content://media/external/17', null, true],
  ['photoAlbum', 'cache/1.jpg', null, false],
  ['photoAlbum', undefined, 'file:///cache/1.jpg', false],
  ['videoCamera', 'file:///cache/1.3gp', null, true],
  ['videoCamera', 'file:///cache/1.jpg', null, false],
  ['videoAlbum', 'file:///cache/1.mp4', '1.avi', true],
  ['videoAlbum', 'file:///cache/1.mp4', 'file:///films/1.avi', false],
  ['videoAlbum', 'nowhere', 'content://media/external/18', true],
])('%s with the address %s and the name %s: %s', (source, uri, fileName, usable) => {
  expect(isUsable(source, { uri, fileName })).toBe(usable);
});
