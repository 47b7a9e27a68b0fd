import { line } from './line';

const circle: Record<string, unknown> = { token: 'SECRET' };
circle.self = circle;

test.each<[unknown, string]>([
  [{ result: 1, data: { rows: [{ id: 7, access_token: 'SECRET' }] } }, '{"result":1,"data":{"rows":[{"id":7}]}}'],
  [{ old_passwd: 'SECRET', vcode: 1234, verification_code: 'SECRET', device_id: 'SECRET', code: 5 }, '{"code":5}'],
  [{ response: { result: 1, data: 'SECRET' }, data: 'text' }, '{"response":{"result":1},"data":"text"}'],
  [
    [
      ['accessToken', 'SECRET'],
      ['lang', 'zh'],
    ],
    '[["accessToken",null],["lang","zh"]]',
  ],
  [
    { url: 'https://a.example/x?Expires=1&s=SECRET', sign_url: 'SECRET', callback: 'SECRET' },
    '{"url":"https://a.example/x"}',
  ],
  ['id=7&accessToken=SECRET&password=SECRET too&lang=zh', '"id=7&accessToken=…&password=…&lang=zh"'],
  ['see b://c#SECRET and x?key=SECRET', '"see b://c and x"'],
  [new Error('No way to https://a.example/?key=SECRET'), '"Error: No way to https://a.example/"'],
  [
    { title: 'Coming?Yes', color: '#FFF', text: 'Bring a token: any' },
    '{"title":"Coming?Yes","color":"#FFF","text":"Bring a token: any"}',
  ],
  [circle, '(no JSON form)'],
])('%#: a line keeps all but the secrets', (value, logged) => expect(line('tag', value)).toBe(`tag:${logged}`));

test('JSON inside a text or the tag is cleared too, however it is escaped', () => {
  const json = JSON.stringify({
    password: 'a"SECRET, SECRET',
    vCode: 4711,
    url: 'https://a.example/?k=SECRET',
    id: 'kept',
  });
  for (const logged of [line(`body:${json}`), line('tag', json), line('tag', JSON.stringify({ json }))]) {
    expect(logged).not.toMatch(/SECRET|4711/);
    expect(logged).toContain('kept');
  }
});

test('a huge text without spaces takes no noticeable time', () => {
  const start = performance.now();
  line('picture', `${'token/Ab'.repeat(100_000)} ?`);
  expect(performance.now() - start).toBeLessThan(2000);
});
