import { emptyGallery, GalleryPages } from './GalleryPages';

function setUp(length: number) {
  const uris = Array.from({ length }, (_, index) => `photo ${index}`);
  const list = jest.fn(async (count: number) => ({ uris: uris.slice(0, count), hasMore: uris.length > count }));
  const seen = { state: emptyGallery };
  return { uris, list, seen, pages: new GalleryPages(list, (state) => (seen.state = state)) };
}

test('40 photos come as 32 and 8, each once, and then nothing more is asked', async () => {
  const { uris, list, seen, pages } = setUp(40);
  await Promise.all([pages.next(), pages.next()]);
  expect(seen.state.photoData).toHaveLength(32);
  uris.unshift('taken meanwhile');
  await pages.next();
  await pages.next();
  expect(seen.state.photoData).toEqual(uris.slice(1));
  expect(list.mock.calls).toEqual([[32], [64]]);
});

test('a page that a pull-down has overtaken is dropped', async () => {
  const { uris, list, seen, pages } = setUp(100);
  await pages.next();
  let release = () => {};
  list.mockReturnValueOnce(
    new Promise((resolve) => (release = () => resolve({ uris: uris.slice(0, 64), hasMore: true }))),
  );
  const late = pages.next();
  await pages.refresh();
  release();
  await late;
  expect(seen.state).toEqual({ ...emptyGallery, photoData: uris.slice(0, 32) });
});

test('a failure keeps what is shown and ends the paging until the next pull-down', async () => {
  const { list, seen, pages } = setUp(100);
  await pages.next();
  list.mockRejectedValueOnce(new Error('refused'));
  await pages.next();
  expect(seen.state).toMatchObject({ photoData: { length: 32 }, noMore: true, isFetching: false });
  await pages.refresh();
  expect(seen.state.noMore).toBe(false);
});
