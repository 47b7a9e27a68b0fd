import { copyName, videoFiles } from './videoFiles';

const items = [
  { item_type: 'book', lang: [{ vo_lang: 'ENGLISH', lang: 'en', file: 'book' }] },
  {
    item_type: 'video',
    lang: [
      { vo_lang: 'ENGLISH', lang: 'en', file: 'english' },
      { vo_lang: 'CANTONESE', lang: 'zh', file: 'cantonese' },
      { vo_lang: 'PUTONGHUA', lang: 'zh', file: 'traditional' },
      { vo_lang: 'PUTONGHUA', lang: 'cn', file: 'simplified' },
    ],
  },
];

test.each([
  ['english', 'tw', ['english']],
  ['cantonese', 'cn', ['cantonese']],
  ['putonghua', 'mo', ['traditional']],
  ['putonghua', 'my', ['simplified']],
  ['putonghua', 'hkcn', []],
  [undefined, 'hk', []],
] as const)('spoken in %s, for the region %s: %j', (voLanguage, region, expected) => {
  expect(videoFiles(items, voLanguage, region)).toEqual(expected);
});

test.each([
  ['https://a/v/clip-1.mp4', 'AVCLIP1MP4.mp4'],
  ['http://a/v.x/../up', 'AVXUP.up'],
  ['https://a/b.MP4?c=d', 'ABMP4C=D.MP4c=d'],
])('the copy of %s is %s', (url, name) => {
  expect(copyName(url)).toBe(name);
});
