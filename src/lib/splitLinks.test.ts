import { splitLinks } from './splitLinks';

test.each([
  ['See https://a.example/list?class=2#top.', ['https://a.example/list?class=2#top']],
  ['書單：http://a.example/書。或www.b.example，謝謝', ['http://a.example/', 'https://www.b.example']],
  ['(at HTTPS://a.example/Snail_(animal)), today', ['https://a.example/Snail_(animal)']],
  ['tel:123, javascript:alert(1), file:///etc, http:// and awww.nice', []],
  ['', []],
])('"%s"', (text, urls) => {
  const pieces = splitLinks(text);
  expect(pieces.flatMap(({ url }) => url ?? [])).toEqual(urls);
  expect(pieces.map((piece) => piece.text).join('')).toBe(text);
});
