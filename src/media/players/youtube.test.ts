import { idOfEmbedUrl, idOfUrl } from './youtube';

test.each([
  ['https://youtu.be/AbCdEfGh-12', 'AbCdEfGh-12'],
  ['https://youtu.be/vAbCdEfGh-1#t=3', 'vAbCdEfGh-1'],
  ['https://www.youtube.com/watch?v=vAbCdEfGh-1&t=3', 'vAbCdEfGh-1'],
  ['https://www.youtube.com/watch?rev=00000000000&v=AbCdEfGh-12#top', 'AbCdEfGh-12'],
  ['https://www.youtube.com/embed/AbCdEfGh-12?rel=0', 'AbCdEfGh-12'],
  ['https://www.youtube.com/embed/?v=AbCdEfGh-12', 'AbCdEfGh-12'],
  ['https://www.youtube.com/v/AbCdEfGh-12', 'AbCdEfGh-12'],
  ['https://www.youtube.com/embed/first#p/u/1/AbCdEfGh-12', 'AbCdEfGh-12'],
  ['https://www.youtube.com/watch?AbCdEfGh-12', undefined],
  ['https://youtu.be/AbCdEfGh-1', undefined],
  ['https://youtu.be/AbCdEfGh-123', undefined],
  ['AbCdEfGh-12', undefined],
])('the id of %s', (url, id) => expect(idOfUrl(url)).toBe(id));

test("an embed url's id is its last segment", () => {
  expect(['https://a.example/embed/x1?rel=0', 'x1', ''].map(idOfEmbedUrl)).toEqual(['x1', 'x1', '']);
});
