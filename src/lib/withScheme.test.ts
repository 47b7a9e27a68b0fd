import { withScheme } from './withScheme';

test.each([
  ['/cache/photo.jpg', 'file:///cache/photo.jpg'],
  ['file:///cache/photo.jpg', 'file:///cache/photo.jpg'],
  ['content://media/external/images/7', 'content://media/external/images/7'],
])('%s becomes %s', (picked, address) => {
  expect(withScheme(picked)).toBe(address);
});
