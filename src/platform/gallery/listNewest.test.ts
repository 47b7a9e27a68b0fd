import { listNewest } from './listNewest';

// Every tenth is a JPEG, as on an iPhone with a few photos from elsewhere.
const names = Array.from({ length: 640 }, (_, index) => `${index}.${index % 10 === 0 ? 'JPG' : 'heic'}`);
const read = async (offset: number, limit: number) =>
  names.slice(offset, offset + limit).map((name) => ({ id: name, filename: name }));

test.each([
  ['photo', 32, 32, true],
  ['photo', 40, 40, true],
  ['photo', 64, 64, false],
  ['photo', 96, 64, false],
  ['video', 32, 0, false],
] as const)('asked for %s, %i: gives %i, more: %s', async (kind, count, length, hasMore) => {
  const uris = Array.from({ length }, (_, index) => `${index * 10}.JPG`);
  expect(await listNewest(kind, count, read)).toEqual({ uris, hasMore });
});
