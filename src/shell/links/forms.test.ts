import { isTokenRequest, noticeLink, readHandOver, readNoticeLink, readPaymentReturn } from './forms';

test('a notice link carries its title and body whole, whatever they hold', () => {
  const notice = { noticeId: '4001', memberId: '2102', title: 'Fees & more? a=b', body: '蝴蝶班 100%' };
  const link = noticeLink(notice);

  expect(link).toMatch(/^zurerazirad:\/\/notice\?region=hk&notice_id=4001&user_id=2102&title=[^&]+&body=[^&]+$/);
  expect(readNoticeLink(link)).toEqual(notice);
});

test.each([
  ['parts count by their place', 'a=tw&b=7&c=12', { noticeId: '7', memberId: '12', title: '', body: '' }],
  ['missing parts are empty', '', { noticeId: '', memberId: '', title: '', body: '' }],
  [
    'a broken encoding is taken as it is',
    'region=hk&notice_id=7&user_id=12&title=100%&body=b',
    { noticeId: '7', memberId: '12', title: '100%', body: 'b' },
  ],
])('notice link: %s', (_, query, expected) => {
  expect(readNoticeLink(`zurerazirad://notice?${query}`)).toEqual(expected);
});

test('other links are no notice links', () => {
  expect(readNoticeLink('tamsaapp://notice?region=hk&notice_id=7&user_id=12')).toBeNull();
});

const handOver = 'callfromtamsakids?token=';

test.each(['zurerazirad', 'tamsaapp'])('a login is handed over through %s://', (scheme) => {
  const query = 'a%2Bb==&junk&userId=1&deviceId=ios_9&lang=cn&region=my&other=x&name=%E9%99%B3&userId=2102';

  expect(readHandOver(`${scheme}://${handOver}${query}`)).toEqual({
    token: 'a+b==',
    deviceId: 'ios_9',
    lang: 'cn',
    region: 'my',
    name: '陳',
    userId: '2102',
  });
});

test.each([
  ['a second question mark', `zurerazirad://${handOver}a&name=who?`],
  ['another beginning', 'zurerazirad://callfromtamsakids?name=a&token=b'],
  ['another scheme', `https://${handOver}a`],
  ['an empty token', `zurerazirad://${handOver}&name=who`],
])('%s makes it no hand-over', (_, url) => {
  expect(readHandOver(url)).toBeNull();
});

test.each([
  ['zurerazirad://requestfromtamsaplumo?request=token', true],
  ['tamsaapp://requestfromtamsaplumo?request=token&x=1', true],
  ['tamsaapp://requestfromtamsaplumo?request=token?', false],
  ['tamsaapp://requestfromtamsaplumo?request=name', false],
])('%s asks for the login: %s', (url, expected) => {
  expect(isTokenRequest(url)).toBe(expected);
});

test.each([
  ['https://pay.example/back?ok=1', 'RESULT_OK'],
  ['https://pay.example/back?ok=yes', 'RESULT_OK'],
  ['https://pay.example/back?ok=0', 'RESULT_CANCELED'],
  ['https://pay.example/back?ok=', 'RESULT_CANCELED'],
  ['https://pay.example/back?ok=1&sum=2', 'nothing'],
  ['https://pay.example/back?ok', 'nothing'],
  ['https://pay.example/back?ok=1?', null],
  ['https://pay.example/back', null],
  ['zurerazirad://safepay/?{"wallet":"w1","status":"TRADE_FINISHED","success":true}', 'reload'],
  ['zurerazirad://safepay/?{"wallet":"w1","status":"WAIT","success":true}', 'nothing'],
  ['zurerazirad://safepay/?{"wallet":"w2","status":"TRADE_FINISHED","success":true}', 'nothing'],
  ['zurerazirad://safepay/?w1?TRADE_FINISHED&success', 'nothing'],
  ['zurerazirad://notice?notice_id=1', null],
])('return from paying: %s', (url, expected) => {
  expect(readPaymentReturn(url, { fpsReturnAddress: 'https://pay.example/back', walletId: 'w1' })).toBe(expected);
});
