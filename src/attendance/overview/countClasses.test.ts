import { classAttendanceSummary } from '../records';
import { countViews } from '../statuses';
import { type ClassFilter, listClasses, splitClassName, summarise } from './countClasses';
import { openListQuestion } from './questions';

const row = (class_name: string | null, counts: object) =>
  classAttendanceSummary({ class_id: 1, class_name, ...counts });
const all: ClassFilter = { grade: null, classType: null, view: countViews.arrivalAndLeave };

const rows = [
  row('K1 / 1A (AM)', { total: 25, ontime: 20, early_leave: 2, business_leave: 1, late: 1, late_early_leave: 1 }),
  row('K2 / 2A (PM)', { total: '3', absence: '3' }),
  row(null, { total: 0 }),
  row('K1 / 1B (PM)', { total: 2, no_roll_call: 2 }),
];

test.each([
  ['K1 / 1A (AM)', 'K1', '1A', 'AM'],
  ['K1 / 1A', 'K1', '1A', 'K1 / 1A'],
  ['K1 / 1A (new) / annex (PM)', 'K1', '1A', 'PM'],
  ['Toddlers (AM)', 'Toddlers (AM)', 'Toddlers', 'AM'],
])('"%s" is split', (name, gradeName, class_name, classTypeName) => {
  expect(splitClassName(name)).toEqual({ gradeName, class_name, classTypeName });
});

test('classes keep their order, and a grade gets one heading, above its first listed class', () => {
  const headings = (filter: Partial<ClassFilter>) =>
    listClasses(rows, { ...all, ...filter }).map((one) => `${one.opensGrade ? one.gradeName : '-'} ${one.class_name}`);
  expect(headings({})).toEqual(['K1 1A', 'K2 2A', '- 1B']);
  expect(headings({ classType: 'PM' })).toEqual(['K2 2A', 'K1 1B']);
  expect(headings({ classType: 'AM', grade: 'K2' })).toEqual([]);
});

test.each([
  ['arrivalAndLeave', [21, 1, 2, 1, 0, 0, 3, 2]],
  ['arrivalOnly', [23, 2, 0, 0, 0, 0, 3, 2]],
] as const)('the totals of %s', (view, counts) => {
  const { totals, total_total } = summarise(listClasses(rows, { ...all, view: countViews[view] }));
  expect([Object.values(totals), total_total]).toEqual([counts, 30]);
});

test('a question in Chinese names the class first', () => {
  expect(openListQuestion(['ontime', 'early_leave'], '1A', 'zh')).toBe(
    '是否需要開啟「1A」的「準時」、「早退」明細學生列表？',
  );
});
