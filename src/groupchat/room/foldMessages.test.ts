import { datetimeText } from '../../lib/dates';
import { asQuote, mediaOf } from '../messages';
import { type Folded, foldMessages, isDeleted } from './foldMessages';
import { pageWindow } from './paging';
import { about, amy, ben, fold, head, record, seenBy, teacher } from './testGroup';

const texts = ({ dataSource }: Folded) => dataSource.map(({ msg }) => msg);
const quote = ({ dataSource }: Folded) => dataSource[0]!.extra.payload.message!;

const edit = (id: string, from: number, message: object) => record(id, from, { status: 'edit', message });
const deletion = (id: string, from: number, message: object) => record(id, from, { status: 'delete', message });
const readlog = (from: number, msg: string, target?: unknown) =>
  record(`r${msg}`, from, { status: 'readlog', msg, target });

test('a parent sees their own messages and what the staff wrote to them or to all; staff see everything', () => {
  const bare = record('no payload', teacher);
  const records = [
    record('no target', teacher),
    record('empty target', teacher, { target: '' }),
    record('to amy', head, { target: ['11'] }),
    record('to ben', teacher, { target: [head, ben] }),
    record('to nobody', teacher, { target: [] }),
    record('to a text', teacher, { target: '11' }),
    record('own', amy, { target: [teacher] }),
    record('ben to all', ben, { target: '' }),
    record('ben to amy', ben, { target: [amy] }),
    record('a stranger', 99),
    { ...bare, extra: { ...bare.extra, payload: '' } },
  ];
  expect(texts(fold(amy, records))).toEqual(['no target', 'empty target', 'to amy', 'own']);
  expect(texts(fold(teacher, records))).toHaveLength(records.length);
});

test('records that cannot be read are left out and stop no other', () => {
  const broken = record('no JSON', teacher);
  const records = [
    null,
    { id: 'no extra', msg: 'no extra' },
    { ...broken, extra: { ...broken.extra, payload: '{' } },
    record('odd target', teacher, { target: { 0: amy } }),
    record('null target', teacher, { target: null }),
    record('edit of nothing', teacher, { status: 'edit' }),
    record('deletion of nothing', teacher, { status: 'delete', message: 7 }),
    record('reply to nothing', teacher, { status: 'reply', message: null }),
  ];
  expect(fold(amy, records).dataSource).toMatchObject([
    { id: 'reply to nothing', extra: { payload: { status: null } } },
  ]);
});

test('the newest edit holds, also in a quote; a deleted message goes, and a deleted reply still marks', () => {
  const folded = fold(amy, [
    edit('second', teacher, about('a', teacher)),
    record('answer', teacher, { status: 'reply', message: about('a', teacher) }),
    deletion('d2', teacher, about('reply', teacher)),
    deletion('d1', head, about('b', teacher)),
    edit('first', teacher, about('a', teacher)),
    record('reply', teacher, { status: 'reply', message: about('c', teacher) }),
    ...['c', 'b', 'a'].map((id) => record(id, teacher)),
  ]);
  expect(folded.dataSource.map(({ msg, nature }) => `${msg} ${nature}`)).toEqual([
    'answer original',
    'c original',
    'second edited',
  ]);
  expect(quote(folded).msg).toBe('second');
  expect([...folded.replyMessageIds]).toEqual(['a', 'c']);
});

test.each([teacher, amy])('a forged edit or deletion counts for nothing, and hides no true one (%i)', (viewer) => {
  const asIfHis = (id: string) => about(id, ben);
  const folded = fold(viewer, [
    deletion('d', ben, asIfHis('b')),
    edit('forged', ben, asIfHis('a')),
    edit('true', teacher, about('a', teacher)),
    record('b', teacher),
    record('a', teacher),
  ]);
  expect(texts(folded)).toEqual(['b', 'true']);
});

test('who wrote a message is known only with its page; until then a quote is believed', () => {
  const newer = fold(teacher, [
    edit('forged', ben, about('old', ben)),
    record('reply', ben, { status: 'reply', message: about('old', ben) }),
    deletion('d', ben, about('old', ben)),
  ]);
  expect([quote(newer).msg, isDeleted(quote(newer), newer, seenBy(teacher))]).toEqual(['forged', true]);

  const notHis = fold(teacher, [record('old', amy)], newer);
  expect(texts(notHis)).toEqual(['reply', 'old']);
  expect([quote(notHis).msg, isDeleted(quote(notHis), notHis, seenBy(teacher))]).toEqual(['old', false]);
  expect(texts(fold(teacher, [record('old', ben)], newer))).toEqual(['reply']);
});

test('a refresh adds at the newest end, and its edits and deletions hold at once, also for what it has added', () => {
  const first = [edit('first', teacher, about('a', teacher)), record('b', teacher), record('a', teacher)];
  const records = [
    edit('of d', head, about('d', head)),
    record('reply', head, { status: 'reply', message: about('a', teacher) }),
    deletion('d2', head, about('c', head)),
    record('d', head),
    record('c', head),
    deletion('d1', teacher, about('b', teacher)),
    edit('second', teacher, about('a', teacher)),
    ...first,
  ];
  const { folded, added } = foldMessages(fold(amy, first), { records, number: 1, isRefresh: true }, seenBy(amy));
  expect(texts(folded)).toEqual(['reply', 'of d', 'second']);
  expect(quote(folded).msg).toBe('second');
  expect(added.map(({ id }) => id)).toEqual(['c', 'd', 'reply']);
  expect(texts(fold(amy, records, folded, true))).toEqual(texts(folded));
});

test("the latest read log of each member counts, when it is the member's own and a time", () => {
  const newer = fold(teacher, [
    readlog(amy, '2000', [amy]),
    readlog(amy, '9000', [ben]),
    readlog(amy, '8000'),
    ...['12x', '', '1.5', '9'.repeat(20)].map((msg) => readlog(head, msg, [head])),
  ]);
  const folded = fold(teacher, [readlog(amy, '1000', [amy]), readlog(ben, '1500', ['12'])], newer);
  expect(Object.fromEntries(folded.readlogMessages)).toEqual({
    [amy]: datetimeText(new Date(2000)),
    [ben]: datetimeText(new Date(1500)),
  });
  expect(folded.dataSource).toEqual([]);
});

test('a quote carries its id as it came, and no quote of its own', () => {
  const reply = { ...record('', head, { status: 'reply', message: about('a', amy), target: [amy] }), id: 77 };
  expect(asQuote(fold(teacher, [reply]).dataSource[0]!)).toMatchObject({
    id: 77,
    token: [],
    extra: { payload: { message: null, token: [], target: [amy] } },
  });
});

test("an attachment that points at the phone's own files is none", () => {
  const [message] = fold(amy, [
    record('a', teacher, { mediaMode: 'document', mediaPaths: ['file:///data/a.db'] }),
  ]).dataSource;
  expect(mediaOf(message!.extra.payload)).toBeUndefined();
});

test('the offsets of older pages', () => {
  const offsets = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((page) => pageWindow(page).offset);
  expect(offsets).toEqual([0, 500, 1000, 1300, 1600, 1800, 2000, 2100, 2200]);
});
