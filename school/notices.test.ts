/*
 * Drives the notice calls, the file storage and the payment site of a running school over HTTP.
 * Most tests begin with open, which starts a school with a single notice and puts it into the
 * shared variable; the helpers for listing, fetching and signing read that variable, so they work
 * only after it is set. Tests then compare the answers with what the school has recorded: its
 * replies, and the requests it did not understand.
 */
import { ask } from './core/ask';
import { type School, startSchool } from './server';
import { signInKey } from './sites/payment';
import { password } from './world/accounts';
import type { NoticeSeed, QuestionSeed } from './world/notices';
import { maxUploadSize } from './world/storage';
import { same } from './world/words';

const call = '/api/app/school/notice';

/**
 * Every test sets this anew, and afterEach closes only the school that it holds last: a test that
 * opened two would leave the first one running.
 */
let school: School;
afterEach(() => school.close());

/**
 * The given notice is spread last, so its fields win over the defaults: open({ state: 'signed' })
 * replaces 'unsign' but keeps the title. The result has the token and the notice id that
 * fetchNotice and sign take as their asker.
 */
async function open(notice: Partial<NoticeSeed>) {
  school = await startSchool({
    situation: { notices: [{ title: same('Notice'), state: 'unsign', ...notice }] },
  });
  return { accessToken: school.tokenOf('lokyi'), notice_id: school.world.notices[0]!.id };
}

const list = async (accessToken: string) => {
  const fields = { cat: '', status: '', month: '', date: '', search: '', offset: '0', limit: '1000' };
  const answer = await ask(school, `${call}/get_list_by_user`, { accessToken, ...fields, checksum: '', lang: 'zh' });
  return (answer.data as { rows: { sign_result: string; payment_status: string | null }[] }).rows;
};

type Asker = { accessToken: string; notice_id: string };
/**
 * The type decides whether fetching has an effect: with 'view' an unread notice stays unread, with
 * the empty default it becomes read.
 */
const fetchNotice = async ({ accessToken, notice_id }: Asker, type = '') => {
  const answer = await ask(school, `${call}/get_info_by_user`, {
    accessToken,
    notice_id,
    type,
    checksum: '',
    lang: 'zh',
  });
  return answer.data as { sign_result: string; item: unknown; transaction: { status: string; paymentUrl: string } };
};

/**
 * Without a typed password is_pass_la is 'Y', with one it is 'N'. The answers are spread last, so
 * that they follow the fixed fields in the form.
 */
const sign = (path: string, { accessToken, notice_id }: Asker, typed = '', answers: Record<string, string> = {}) =>
  ask(school, `${call}/${path}`, {
    ...{ accessToken, checksum: '', notice_id, password: typed, content: '' },
    ...{ is_pass_la: typed === '' ? 'Y' : 'N', lang: 'zh' },
    ...answers,
  });

test('a notice counts as read once it has been opened, and only then can it be signed', async () => {
  const asker = await open({ state: 'unread', needsPassword: true });
  await fetchNotice(asker, 'view');
  expect((await list(asker.accessToken))[0]!.sign_result).toBe('unread');
  // Signing before reading is a step the app should never take, so it answers 400 and leaves a
  // complaint, unlike the wrong password below, which is an ordinary refusal with 106.
  expect((await sign('set_read_log', asker)).result).toBe(400);
  expect(school.misunderstood).toHaveLength(1);

  expect((await fetchNotice(asker)).sign_result).toBe('unsign');
  expect((await list(asker.accessToken))[0]!.sign_result).toBe('unsign');
  expect((await sign('set_read_log', asker, 'wrong')).result).toBe(106);
  expect((await sign('set_read_log', asker, password)).result).toBe(1);
  expect((await fetchNotice(asker)).sign_result).toBe('signed');
  // Exactly one reply is there: neither the early attempt nor the one with the wrong password has
  // left anything.
  expect(school.world.replies).toEqual([{ notice: 'Notice', member: 'lokyi', withPassword: true, answers: [] }]);
});

test('a deadline that passes leaves an unsigned notice expired', async () => {
  const asker = await open({ endsIn: 0 });
  // Moves only the school's clock, by 86,400,000 ms or one day; the test itself does not wait.
  school.passTime(24 * 3_600_000);
  expect((await list(asker.accessToken))[0]!.sign_result).toBe('expiry');
  expect((await sign('set_read_log', asker)).result).not.toBe(1);
});

/**
 * One question with a single required answer, one that takes several answers with prices and a
 * quantity, and one of plain text. The tests pick questions and answers by their position, so a
 * change of order here breaks them.
 */
const questions: QuestionSeed[] = [
  {
    title: same('Lunch'),
    required: true,
    answers: [{ title: same('Rice') }, { title: same('Other'), withText: true }],
  },
  {
    title: same('Uniform'),
    several: true,
    answers: [
      { title: same('None') },
      { title: same('Sweater'), price: 80, quantity: [1, 1, 4] },
      { title: same('Hat'), price: 20 },
    ],
  },
  { title: same('Wishes'), kind: 'text' },
];

/** The ids of the answers, as a form sends them. */
const ids = () =>
  school.world.notices[0]!.questions.map(
    ({ id, answers }) => [id, answers.map((one) => String(Number(one.id)))] as const,
  );

test('a reply comes back as it was sent', async () => {
  const asker = await open({ questions });
  // Taken by position: 'Other' is the second answer to Lunch, and 'None' is passed over in
  // Uniform.
  const [[lunch, [, other]], [uniform, [, sweater, hat]], [wishes]] = ids() as [
    [string, string[]],
    [string, string[]],
    [string, string[]],
  ];
  // The order of these fields is part of the test. For each question the first ans_id comes before
  // the text, which is sent even when empty, and a product_list entry follows the ans_id it
  // belongs to, under the same index. The ampersand is the full-width one, since a plain one is
  // refused in the table further down.
  const answer = await sign('set_reply_and_vote', asker, '', {
    [`user_answer[${lunch}][ans_id][0]`]: other!,
    [`user_answer[${lunch}][text]`]: 'noodles ＆ soup',
    [`user_answer[${uniform}][ans_id][0]`]: sweater!,
    [`user_answer[${uniform}][text]`]: '',
    [`user_answer[${uniform}][product_list][0][id]`]: sweater!,
    [`user_answer[${uniform}][product_list][0][qty]`]: '3',
    [`user_answer[${uniform}][ans_id][1]`]: hat!,
    [`user_answer[${uniform}][product_list][1][id]`]: hat!,
    [`user_answer[${uniform}][product_list][1][qty]`]: '1',
    [`user_answer[${wishes}][text]`]: '',
  });
  expect([answer.result, school.misunderstood]).toEqual([1, []]);
  // Quantities stand in the order of the answers, so 3 belongs to the sweater and 1 to the hat. An
  // empty text is left out of the record.
  expect(school.world.replies[0]!.answers).toEqual([
    { question: 'Lunch', answers: ['Other'], text: 'noodles ＆ soup' },
    { question: 'Uniform', answers: ['Sweater', 'Hat'], quantities: [3, 1] },
    { question: 'Wishes', answers: [] },
  ]);
  const chosen = { selected: 'Y' };
  // Ids go out without leading noughts but come back with three in front, as the keys show. A
  // quantity comes back as the text of its answer, and a question left empty has is_answer 'N'.
  expect((await fetchNotice(asker)).item).toMatchObject({
    [lunch]: { is_answer: 'Y', answer: { [`000${other}`]: { ...chosen, text: 'noodles ＆ soup' } } },
    [uniform]: { answer: { [`000${sweater}`]: { ...chosen, text: '3' }, [`000${hat}`]: { ...chosen, text: '1' } } },
    [wishes]: { is_answer: 'N' },
  });
});

// Each row builds one wrong form for the Lunch question from the field prefix, the id of 'Rice'
// and the id of 'Other'. For the row with noughts, padStart turns an id such as 12345 into
// 00012345.
test.each<[string, (lunch: string, rice: string, other: string) => Record<string, string>]>([
  ['the text before the answer', (q, a) => ({ [`${q}[text]`]: '', [`${q}[ans_id][0]`]: a })],
  ['the id of the skip answer', (q) => ({ [`${q}[ans_id][0]`]: '0', [`${q}[text]`]: '' })],
  ['an id with its leading noughts', (q, a) => ({ [`${q}[ans_id][0]`]: a.padStart(8, '0'), [`${q}[text]`]: '' })],
  ['a skipped question that is required', (q) => ({ [`${q}[text]`]: '' })],
  ['a text for an answer without one', (q, a) => ({ [`${q}[ans_id][0]`]: a, [`${q}[text]`]: 'rice' })],
  ['a plain "&"', (q, _, b) => ({ [`${q}[ans_id][0]`]: b, [`${q}[text]`]: 'a & b' })],
  [
    'two answers to a question with one',
    (q, a, b) => ({ [`${q}[ans_id][0]`]: a, [`${q}[text]`]: '', [`${q}[ans_id][1]`]: b }),
  ],
])('a reply is not understood with %s', async (_, wrong) => {
  // A new school for each row, so that the single complaint expected below can only come from this
  // row's form.
  const asker = await open({ questions });
  const [lunch, [rice, other]] = ids()[0]!;
  expect((await sign('set_reply_and_vote', asker, '', wrong(`user_answer[${lunch}]`, rice!, other!))).result).toBe(400);
  expect(school.misunderstood).toHaveLength(1);
});

describe('the storage', () => {
  const jpeg = Buffer.from([0xff, 0xd8, 0xff, 0xe0]);
  // The size is only announced here, so a file over the limit can be tested without making one.
  // Spreading the data adds nothing when an answer has none.
  const grant = async (accessToken: string, size = jpeg.length) => {
    const moment = new Date();
    const answer = school.world.notices[0]!.questions[0]!.answers[0]!.id;
    const result = await ask(school, `${call}/getSignUrl`, {
      accessToken,
      'meta[lastModified]': String(moment.getTime()),
      'meta[lastModifiedDate]': moment.toISOString(),
      'meta[name]': 'garden.jpg',
      'meta[size]': String(size),
      'meta[type]': 'image/jpeg',
      mc_id: answer,
      user_id: '2101',
    });
    return { result: result.result, ...(result.data as { sign_url: string; 'x-oss-callback': string }) };
  };
  // Extra headers come last and replace the granted ones, which is how a test sends a header that
  // differs from its grant.
  const put = async (granted: Awaited<ReturnType<typeof grant>>, headers: Record<string, string> = {}) =>
    fetch(granted.sign_url, {
      method: 'PUT',
      headers: { 'content-type': 'image/jpeg', 'x-oss-callback': granted['x-oss-callback'], ...headers },
      body: jpeg,
    });
  const photo: QuestionSeed[] = [{ title: same('Photo'), kind: 'file' }];

  test('keeps a file under its answer, which cannot be signed without one', async () => {
    const asker = await open({ questions: photo });
    const [question, [answer]] = ids()[0]!;
    const reply = { [`user_answer[${question}][ans_id][0]`]: answer!, [`user_answer[${question}][text]`]: 'mc_file' };
    // The same reply is sent twice: 113 while no file is stored, 1 after the upload. The refused
    // attempt does not stand in the way of the second.
    expect((await sign('set_reply_and_vote', asker, '', reply)).result).toBe(113);

    // Uploading takes two steps: the grant gives the address and the callback header, and the PUT
    // must use both. The JSON that comes back has the file's id, needed for deleting, and the
    // address where it can be fetched.
    const stored = (await (await put(await grant(asker.accessToken))).json()) as { data: { id: string; file: string } };
    expect(Buffer.from(await (await fetch(stored.data.file)).arrayBuffer())).toEqual(jpeg);
    expect((await sign('set_reply_and_vote', asker, '', reply)).result).toBe(1);
    expect(school.world.replies[0]!.answers).toEqual([
      { question: 'Photo', answers: ['Photo'], files: ['garden.jpg'] },
    ]);

    const deleted = { accessToken: asker.accessToken, mc_id: answer!, id: stored.data.id };
    expect((await ask(school, `${call}/delete_file`, deleted)).result).toBe(1);
    expect(JSON.stringify((await fetchNotice(asker)).item)).toContain('"file_list":[]');
    expect(school.misunderstood).toEqual([]);
  });

  test('refuses a file that is too large, and any other header than the granted ones', async () => {
    const { accessToken } = await open({ questions: photo });
    // One byte over the limit is refused when the grant is asked for, before anything is uploaded.
    expect((await grant(accessToken, maxUploadSize + 1)).result).toBe(110);
    expect((await put(await grant(accessToken), { 'content-type': 'image/png' })).status).toBe(403);
    expect((await put(await grant(accessToken), { 'x-oss-callback': 'x' })).status).toBe(403);
    expect(school.misunderstood).toHaveLength(2);

    // For one request the storage answers with a failure of its own. Its status is still 200, so
    // only the result in the body tells that the upload failed.
    school.goWrong('/storage', { result: 110 }, 1);
    const answer = await put(await grant(accessToken));
    expect([answer.status, await answer.json()]).toEqual([200, { result: 110 }]);
  });
});

test('the payment site signs a family in, and their payment shows in the list', async () => {
  const asker = await open({ state: 'signed', fee: 'unpaid' });
  const { paymentUrl } = (await fetchNotice(asker)).transaction;
  // The key is made from the time in whole seconds and the token, so both must be the values that
  // the form sends. Overriding fields come last, which lets the test put in a wrong key.
  const signIn = (fields: Record<string, string> = {}) => {
    const time = String(Math.floor(Date.now() / 1000));
    const key = signInKey(time, asker.accessToken);
    const redirect = paymentUrl.split('/').slice(3).join('/');
    const form = { accessToken: asker.accessToken, lang: 'english', redirect, app_id: 'PLGOQHG', time, key, ...fields };
    return fetch(`${school.address}/family/hk/api/curl/backend/token_login`, {
      method: 'POST',
      headers: {
        accept: 'text/html',
        'accept-language': 'US-en',
        'content-type': 'application/x-www-form-urlencoded',
      },
      body: Object.entries(form)
        .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
        .join('&'),
    });
  };
  // Without a sign-in the payment page is closed, even to someone who has its address.
  expect((await fetch(paymentUrl)).status).toBe(401);
  expect((await signIn({ key: '0'.repeat(20) })).status).toBe(403);
  expect(school.misunderstood).toEqual([expect.stringContaining('the key is wrong')]);

  const order = await signIn();
  expect(await order.text()).toContain('HK$120.00');
  expect((await list(asker.accessToken))[0]!.payment_status).toBe('NEW');
  // fetch follows redirects, so order.url is the page where the sign-in ended. Replacing the first
  // '?' turns '/order?x=1' into '/order/pay?x=1' and keeps the query.
  const paid = await fetch(order.url.replace('?', '/pay?'), { method: 'POST' });
  expect(paid.url).toContain('/school/notice/success');
  expect((await list(asker.accessToken))[0]!.payment_status).toBe('SUCCESS');
});

test('every sample notice opens, and so do its files and pictures', async () => {
  school = await startSchool();
  const accessToken = school.tokenOf('lokyi');
  const details = await Promise.all(school.world.notices.map(({ id }) => fetchNotice({ accessToken, notice_id: id })));
  const text = JSON.stringify(details);
  // Finds placeholders that were never filled in, and the words that a missing value, a failed
  // calculation or an invalid date leave in a text.
  expect(text).not.toMatch(/\{(day|school)|undefined|NaN|Invalid/);
  // The details are searched as JSON, so an address ends at a quotation mark or at the backslash
  // that escapes one. The set drops repeated addresses.
  const addresses = new Set(text.match(/http:[^"\\]+\/(shelf|stored|pictures)\/[^"\\]+/g));
  // Without this a pattern that matches nothing would let the test pass with no file fetched.
  expect(addresses.size).toBeGreaterThan(5);
  const answers = await Promise.all([...addresses].map(async (origin) => [origin, (await fetch(origin)).status]));
  // Address and status are kept together, so that a failure names the files that did not open.
  expect(answers.filter(([, status]) => status !== 200)).toEqual([]);
});
