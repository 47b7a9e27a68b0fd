import { blankForm, type FormRecord } from '../form';
import { leaveRequest, type ListedRequest } from '../records';
import {
  canSend,
  dateWarning,
  describePhoto,
  draftOf,
  findOverlap,
  hasArrived,
  isStoredAs,
  openedDraft,
  overPresent,
  toggledSymptom,
  typedTemperature,
} from './rules';

const blank = blankForm('2024-03-04');
const request = (fields: object) =>
  leaveRequest({
    _id: '12',
    date: '2024-03-04',
    date_type: '1',
    approval_status: 'pending',
    ...fields,
  }) as ListedRequest;

test.each<[Partial<FormRecord>, string, boolean]>([
  [{ remark: 'a' }, '37', true],
  [{ sick_id: ['1'] }, '37', true],
  [{ treatment_id: 1 }, '37', false],
  [{ remark: 'a' }, '', false],
  [{ status: 'personal_leave', remark: 'a' }, '', true],
  [{ status: 'personal_leave' }, '37', false],
])('a new request with %j and "%s" can be sent: %s', (change, temperature, expected) =>
  expect(canSend({ ...draftOf(blank), formData: { ...blank, ...change }, temperature })).toBe(expected),
);

test('a pending request can be sent only while it differs', () => {
  const draft = openedDraft(request({ status: 'sick_leave', sick_id: '2,14' }), '37');
  const withIds = (sick_id: string[]) => canSend({ ...draft, formData: { ...draft.formData, sick_id } });
  expect([withIds(['14']), withIds(toggledSymptom(['14'], '2'))]).toEqual([true, false]);
});

test.each([
  ['sick_leave', '體溫:38.9°C;a', '36.5', '38.9', 'a'],
  ['sick_leave', '體溫:38.9°C;a', undefined, '38.9', 'a'],
  ['sick_leave', '體溫:38.9°C;a', '', '38.9', 'a'],
  ['sick_leave', 'a', '36.5', '36.5', 'a'],
  ['personal_leave', '體溫:38.9°C;a', '36.5', '36.5', '體溫:38.9°C;a'],
])('a %s with "%s" whose day has the declaration %j opens with "%s" and "%s"', (status, whole, declared, ...shown) => {
  const { temperature, originalTemperature, formData } = openedDraft(request({ status, remark: whole }), declared);
  expect([temperature, formData.remark, originalTemperature]).toEqual([...shown, declared ?? '']);
});

test.each<[string, object, Partial<FormRecord>, string | undefined]>([
  ['rejected', { approval_status: 'reject' }, {}, undefined],
  ['pre-approved', { approval_status: 'pre_accept' }, {}, undefined],
  ['hours', { date_type: 3 }, {}, '2024-03-04'],
  ['itself', {}, { id: 12 }, undefined],
  ['a last day', { date_type: 2, date: '2024-02-28', end_date: '2024-03-04' }, {}, '2024-03-04'],
  ['the end date of one day', { date: '2024-03-01', end_date: '2024-03-09' }, {}, undefined],
  ['the first taken day', { date: '2024-03-31' }, { date_type: 2, end_date: '2024-04-02' }, '2024-03-31'],
])('overlap with %s', (_, other, form, day) =>
  expect(findOverlap({ ...blank, ...form }, [request(other)])?.applyDate).toBe(day),
);

test('where both parents have asked for a day, each can change their request, but not extend it onto the other', () => {
  const requests = [request({}), request({ _id: '13', date_type: '2', end_date: '2024-03-05' })];
  const change = { ...blank, id: 12, remark: 'a' };
  expect(findOverlap(change, requests)).toBeUndefined();
  expect(findOverlap({ ...change, date_type: 2, end_date: '2024-03-06' }, requests)?.applyDate).toBe('2024-03-05');
});

test.each<[string, object, Partial<FormRecord>, boolean]>([
  ['as it was sent', {}, {}, true],
  ['accepted meanwhile, with other blanks', { approval_status: 'accept', remark: 'a\r\nb ' }, {}, true],
  ['rejected earlier', { approval_status: 'reject' }, {}, false],
  ['with another remark', { remark: 'a' }, {}, false],
  ['with another place', { treatment_id: '2' }, {}, false],
  ['the changed one', {}, { id: '12' }, true],
  ['another than the changed one', {}, { id: '13' }, false],
  ['without its new photo', {}, { file: 'file:///new.jpg' }, false],
  ['with its new photo', { file: 'https://a.example/new.jpg' }, { file: 'file:///new.jpg' }, true],
])('after a lost response the school has the request %s', (_, listed, sent, expected) => {
  const stored = request({ status: 'sick_leave', treatment_id: null, remark: 'a\nb', ...listed });
  expect(isStoredAs(stored, { ...blank, remark: 'a\nb', ...sent }, '')).toBe(expected);
});

test.each([
  ['its day is taken by another', { remark: 'b' }, false],
  ['it stands there with its temperature', { remark: '體溫:38°C;a' }, true],
])('a new request that got no response has arrived where %s: %s', (_, listed, expected) => {
  const draft = { ...draftOf(blank), formData: { ...blank, remark: 'a' }, temperature: '38' };
  expect(hasArrived(draft, [request({ status: 'sick_leave', ...listed })])).toBe(expected);
});

test('a change that was not sent keeps its own words, and what the other parent has changed since', () => {
  const opened = openedDraft(request({ remark: 'Fever' }));
  const unsent = { ...opened, formData: { ...opened.formData, remark: 'Fever and cough' } };
  const present = openedDraft(request({ remark: 'Fever!', file: 'https://a.example/note.jpg' }));
  expect(overPresent(unsent, present)).toMatchObject({
    formData: { remark: 'Fever and cough', file: 'https://a.example/note.jpg' },
    originalFormData: present.formData,
  });
});

test("today and the year's bounds are themselves allowed, and a missing bound is none", () => {
  const day = '2024-03-04';
  for (const bound of [day, '']) {
    expect(dateWarning(day, 'date', blank, { today: day, yearStartDate: bound, yearEndDate: bound })).toBeUndefined();
  }
});

test('a typed temperature may reach 45.9', () => {
  expect(['45.9', '46', '.', '', '1'].map(typedTemperature)).toEqual(['45.9', null, '', '', '1']);
});

test.each([
  ['file:///a/IMG.JPEG', 'x.png', 'IMG.JPEG', 'image/jpeg'],
  ['https://a.example/b/note.JPG?key=a/b.c', '', 'note.JPG', 'image/jpg'],
  ['content://media.app/17', 'scan.PNG', 'scan.PNG', 'image/png'],
  ['content://media.app/17', 'scan', 'photo.jpg', 'image/jpg'],
])('the photo at %s', (uri, pickedName, name, type) => expect(describePhoto(uri, pickedName)).toEqual({ name, type }));
