import type { ApiResponse } from '../api';
import { answerLabel, countLines, wasChosen } from './answerCounts';
import { centsOf, dollars, groupChoosers, groupsOf, pickerEntries, totalsOf } from './choosers';
import { filterNotices, keepNotices } from './monthList';
import { countPersons, filterPersons, gatherPages, groupLabel, ratesOf } from './readLog';
import { readReportMessage } from './readReportMessage';
import { chooserRow, readLogGroupRow, type ReadLogPage, readLogPersonRow } from './records';
import { schoolNoticeRow, voteResultQuestion } from './records';

describe('the month list', () => {
  const notice = (changes: object) =>
    schoolNoticeRow({ notice_id: 1, title: 'Outing', publish_date: '2026-08-10', cat_name: 'Health', ...changes });

  test.each([
    [{}, true],
    [{ is_new: 'N' }, true],
    [{ is_new: null }, false],
    [{ is_new: 'Y' }, false],
    [{ publish_date: '2025-08-31' }, false],
    [{ publish_date: '2025-09-01' }, true],
    [{ publish_date: '2026-08-31' }, true],
    [{ publish_date: '2026-09-01' }, false],
  ])('%j is listed: %s', (changes, listed) => {
    const { rawData, rawJson, categories } = keepNotices([notice(changes)], {
      year_start_date: '2025-09-01',
      year_end_date: '2026-08-31',
    });
    expect([rawData.length, Object.keys(rawJson).length, categories.length]).toEqual(Array(3).fill(listed ? 1 : 0));
  });

  test.each([
    [{ keyword: 'utin', categorySelected: 'Health' }, 1],
    [{ keyword: 'outing' }, 0],
    [{ keyword: 'Outing ' }, 0],
    [{ keyword: 'Health' }, 0],
    [{ categorySelected: 'Fees' }, 0],
    [{ monthSelected: '2026-07' }, 0],
  ])('%j leaves %i', (filters, count) => {
    const all = { monthSelected: '2026-08', categorySelected: 'All', keyword: '', ...filters };
    expect(filterNotices([notice({})], all, 'All')).toHaveLength(count);
  });
});

describe('who has read and signed', () => {
  test.each([
    [2, 0, 3, '66% 66%'],
    [29, 0, 50, '57% 57%'],
    [3, 2, 5, '60% 100%'],
    [0, 0, 0, '0% 0%'],
  ])('%i signed and %i read of %i are %s', (signed, unsign, total, rates) => {
    expect(ratesOf({ signed, unsign, unread: 0, total }).join(' ')).toBe(rates);
  });

  test('only pupils go by the name of their class', () => {
    const labels = ['STUDENT', 'STAFF'].map((user_type) =>
      groupLabel(readLogGroupRow({ user_type, class_name: 'Bunny' })),
    );
    expect(labels).toEqual(['Bunny', 'STAFF']);
  });

  test('an unknown status counts in the total alone, and an unknown filter keeps nobody', () => {
    const persons = ['signed', 'unsign', 'unread', 'expiry'].map((status) => readLogPersonRow({ status }));
    const kept = (filter: string) => filterPersons(persons, filter, 'english').map(({ status }) => status);
    expect(countPersons(persons)).toEqual({ signed: 1, unsign: 1, unread: 1, total: 4 });
    expect([kept('All').length, kept('Read'), kept('已簽')]).toEqual([4, ['unsign'], []]);
  });

  test.each<[string, (string | null)[], number[], string | null]>([
    ['until the total is reached', ['ab', 'cd', 'e', 'x'], [0, 2, 4], 'abcde'],
    ['until one is empty', ['ab', '', 'x'], [0, 2], 'ab'],
    ['past an unreadable row', ['a?', 'cd', 'e', 'x'], [0, 2, 4], 'acde'],
    ['until one brings nobody new', ['ab', 'ab', 'ab'], [0, 2], 'ab'],
    ['and dropped when one fails', ['ab', null, 'x'], [0, 2], null],
  ])('pages are gathered %s', async (_, pages, offsets, persons) => {
    const getPage = jest.fn(async (_offset: number): Promise<ApiResponse<ReadLogPage>> => {
      const page = pages.shift();
      if (typeof page !== 'string') return { ok: false, reason: 'noConnection' };
      const rows = [...page].filter((id) => id !== '?').map((user_id) => readLogPersonRow({ user_id }));
      return { ok: true, result: 1, whole: {}, data: { total: 5, rows, received: page.length } };
    });
    const outcome = await gatherPages(getPage, () => false);
    expect(outcome.ok ? outcome.data.rows.map(({ user_id }) => user_id).join('') : null).toBe(persons);
    expect(getPage.mock.calls.flat()).toEqual(offsets);
  });
});

test('counts keep the order of arrival, and an id that comes again takes its earlier place', () => {
  const items = [
    { mc_id: 9, mc_type: 'NORMAL', mc_title: 'replaced', times: 1 },
    { mc_id: 2, mc_type: 'OTHER', mc_title: 'Else', times: '3' },
    { mc_id: '9', mc_type: 'PRODUCT', mc_title: 'Scarf', times: 0 },
    { mc_id: 1, mc_type: 'NEW', mc_title: 'Unknown', times: 2 },
  ];
  const questions = [
    { id: 30, title: 'replaced', items: [] },
    { id: 10, title: 'Second', items: [] },
    { id: '30', title: 'First', items },
  ];
  const lines = countLines(questions.map(voteResultQuestion)).map((line) =>
    line.kind === 'question'
      ? `${line.number}. ${line.question.title}`
      : `${answerLabel(line.answer, 'Typed')} ${wasChosen(line.answer)}`,
  );
  expect(lines).toEqual(['1. First', 'Scarf false', 'Typed true', ' true', '2. Second']);
});

describe('who chose an answer', () => {
  test.each([
    ['19.90', '3', '$59.7'],
    [12.5, 2, '$25'],
    [0.104, 10, '$1'],
    [5, null, '$0'],
    [5, '', '$0'],
  ])('%j times %j is %s', (price, qty, amount) => {
    expect(dollars(centsOf(chooserRow({ price, qty })))).toBe(amount);
  });

  test('groups keep their numbers, and two with one joined name share an entry', () => {
    const names = [
      ['K1', 'A'],
      [null, null],
      ['K', '1A'],
      ['K1', 'A'],
    ];
    const rows = names.map(([grade_name, class_name]) => chooserRow({ grade_name, class_name, price: 0.1, qty: 1 }));
    const groups = groupChoosers(rows, 'Staffs');
    const places = (entry: string) =>
      groupsOf(groups, entry, 'All').flatMap(({ users }) =>
        users.map((one) => `${one.count_no_in_class}/${one.count_no_in_all}`),
      );
    expect(pickerEntries(groups, 'All')).toEqual(['All', 'K1A', 'Staffs']);
    expect(['All', 'K1A', 'Staffs'].map(places)).toEqual([['1/1', '2/4', '1/2', '1/3'], ['1/3'], ['1/2']]);
    expect(totalsOf(groups)).toEqual({ quantity: 4, cents: 40 });
  });
});

test('the report page is heard only when it names a notice', () => {
  expect(['{"notice_id":7}', '{"notice_id":"7"}'].map(readReportMessage)).toEqual([7, '7']);
  const others = ['', 'hello', 'null', '7', '[7]', '{}', '{"notice_id":null}', '{"notice_id":{}}'];
  expect(others.filter((text) => readReportMessage(text) !== undefined)).toEqual([]);
});
