import { encodedUrl } from './encodedUrl';

test.each([
  ['https://a/通告 1.pdf?v=1&x=/', 'https://a/%E9%80%9A%E5%91%8A%201.pdf?v=1&x=/'],
  ['https://a/%E9%80%9A%201.pdf', 'https://a/%E9%80%9A%201.pdf'],
  ['https://a/50%.pdf', 'https://a/50%25.pdf'],
  ['tel:+852 0000', 'tel:+852%200000'],
])('%s is written as %s', (url, encoded) => expect(encodedUrl(url)).toBe(encoded));
