import { updateRemind } from '../texts/room';
import { exportRows } from './exportRows';
import { prepareRows, type RowInputs } from './prepareRows';
import { readStatus } from './readStatus';
import { about, amy, ben, fold, head, record, seenBy, teacher } from './testGroup';

const folded = fold(teacher, [
  record('r1', amy, { status: 'readlog', target: [amy], msg: String(new Date(2024, 2, 9, 10, 0, 0, 900).getTime()) }),
  record('r2', head, { status: 'readlog', target: [head], msg: String(new Date(2024, 2, 9, 9, 59, 59).getTime()) }),
  record('d', teacher, {
    msg: `abc\n${updateRemind}`.replaceAll('\n', '\r\n'),
    mediaMode: 'photo',
    mediaPaths: ['1.jpg', '2.jpg'],
  }),
  record('c', teacher, { target: [ben, head], status: 'reply', message: about('b', ben) }),
  record('b', ben, { target: [teacher], msg: 'ABC', time: '2024-03-08 17:00:01' }),
  record('a', amy, { target: [teacher], time: '2024-03-08T17:00:00' }),
]);

const rows = (inputs: Partial<RowInputs>) =>
  prepareRows({
    ...{ folded, audience: seenBy(teacher), topic: '5-3', keyword: '', activeUserId: null, onlyBookmarks: false },
    ...{ bookmarkMsg: [], unreadMessageIds: [], newSince: '', selectedId: undefined, ...inputs },
  }).map(({ message, isHidden, separator, mark }) =>
    [!isHidden && message.id, separator, mark].filter(Boolean).join(' '),
  );

test.each<[Partial<RowInputs>, string[]]>([
  [{}, ['d', 'c full', 'b', 'a full']],
  [{ keyword: 'abc' }, ['d', 'full', 'faint']],
  [{ keyword: 'APP' }, ['faint', 'faint']],
  [{ activeUserId: ben }, ['c full', 'b', 'full']],
  [{ activeUserId: ben, keyword: 'ABC' }, ['faint', 'b', 'full']],
  [{ onlyBookmarks: true, bookmarkMsg: ['1_5-3_a', '11_5-3_d', '1_6-3_d'] }, ['faint', 'a full bookmarked']],
  [{ newSince: '2024-03-08 17:00:00' }, ['d', 'c full', 'b unread', 'a full']],
  [{ unreadMessageIds: ['a', 'b'], bookmarkMsg: ['1_5-3_b'] }, ['d', 'c full', 'b bookmarked', 'a full unread']],
])('the rows with %j', (inputs, expected) => {
  expect(rows(inputs)).toEqual(expected);
});

test('who entered in the second of a message has read it', () => {
  const status = readStatus(folded.dataSource[0]!, folded.readlogMessages, seenBy(teacher));
  expect(status.map(({ name, hasRead }) => `${name} ${hasRead}`)).toEqual(['head false', 'amy true', 'ben false']);
});

test('the export names the receivers for staff only', () => {
  expect(exportRows(folded.dataSource.slice(0, 2), seenBy(teacher)).slice(1)).toEqual([
    ['d', '2024-03-09 10:00', 'photo', 'ordinary', 'abc', '', '1.jpg\n2.jpg', 'user 1', 'teacher,head,amy,ben'],
    ['c', '2024-03-09 10:00', 'text', 'reply', 'c', 'b', '', 'user 1', 'head,ben'],
  ]);
  expect(exportRows(folded.dataSource, seenBy(amy))[0]).not.toContain('Receiver');
  expect(exportRows([], seenBy(amy))).toEqual([]);
});
