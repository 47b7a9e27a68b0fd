import { describeUpload } from './uploadFile';

test.each([
  ['file:///a.app/IMG_1.JPG', 'IMG_1', 'IMG_1.jpg', 'image/jpeg'],
  ['file:///x/a.b.png', 'b', 'b.png', 'image/png'],
  ['file:///x/live.heic', 'live', 'live.heic', 'video/heic'],
  ['content://com.photos/media/17', '17', '17.jpg', 'image/jpeg'],
])('%s goes up as %s', (uri, baseName, name, type) => {
  expect(describeUpload(uri)).toEqual({ baseName, name, type });
});
