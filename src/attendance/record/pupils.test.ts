import type { Id } from '../../api';
import { allStatuses } from '../statuses';
import { isCallable, type Listing, loadPupils, togglePending } from './pupils';

const roll: Record<Id, string[]> = {
  a: ['absence', 'business_leave', 'no_roll_call', 'ontime', 'unheard_of'],
  b: ['late', 'no_roll_call'],
};
const fetchClass = async (id: Id) =>
  roll[id]?.map((status, place) => ({ user_id: `${id}${place}`, name: '', phone: '', status })) ?? null;

const load = (listing: Partial<Listing>, fetch = fetchClass) =>
  loadPupils(
    { classId: ['a', 'b'], className: ['A', 'B'], display: allStatuses, order: 'orderByDefault', ...listing },
    fetch,
  );

test.each<[Partial<Listing>, string]>([
  [{}, 'A: a0 a1 a2 a3 B: b0 b1'],
  [{ order: 'orderFromOntime' }, 'A: a1 a3 a0 a2 B: b0 b1'],
  [{ order: 'orderFromNoRecord' }, 'A: a2 a0 a1 a3 B: b1 b0'],
  [{ display: ['late', 'ontime'] }, 'A: a1 a3 B: b0'],
  [{ display: [] }, ''],
])('%j lists "%s", and counts everybody', async (listing, listed) => {
  const { dataSource, totals } = (await load(listing))!;
  expect(dataSource.map((row) => (row.opensClass ? `${row.class_name}: ` : '') + row.user_id).join(' ')).toBe(listed);
  expect(Object.values(totals)).toEqual([2, 1, 0, 0, 0, 0, 1, 2]);
});

test('a class that fails ends the load', async () => {
  const fetch = jest.fn(fetchClass);
  expect(await load({ classId: ['a', 'refused', 'b'] }, fetch)).toBeNull();
  expect(fetch.mock.calls).toEqual([['a'], ['refused']]);
});

test('a mark is replaced by another and taken back by the same, and leaves the other rows alone', async () => {
  const { dataSource } = (await load({}))!;
  const replaced = togglePending(togglePending(dataSource, 'a0', 'late'), 'a0', 'ontime');
  expect(replaced[0]!.tempStatus).toBe('ontime');
  expect(replaced[1]).toBe(dataSource[1]);
  expect(togglePending(replaced, 'a0', 'ontime')).toEqual(dataSource);
});

test('placeholders and remarks are no phone numbers', () => {
  const phones = ['91234567', '+852 2017 0000', '20190001', '20170901', '20180012', '9123 4567 Mum', ''];
  expect(phones.filter(isCallable)).toEqual(phones.slice(0, 3));
});
