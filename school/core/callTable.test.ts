/*
 * Checks how a call table picks one call by path and field names: forms tell calls apart, a form
 * declared twice fails at construction, and an overlap of a list and a pattern shows only when a
 * lookup fits both.
 */
import { type FormRule, openCall, success } from './call';
import { CallTable } from './callTable';

const call = (form: FormRule) => openCall('/list', form, () => success());

test('calls that share a path are told apart by their forms', () => {
  const [one, other] = [call('a b'), call(['b a', /^c/])];
  const table = new CallTable([one, other]);
  expect(table.find('/list', ['a', 'b'])).toBe(one);
  expect(table.find('/list', ['c', 'd'])).toBe(other);
  expect(table.find('/list', ['a'])).toBe('expected the fields "a b" or "b a" or "/^c/", got "a"');
});

test('no call shadows another', () => {
  expect(() => new CallTable([call('a b'), call(['b a', 'a b'])])).toThrow('/list with the fields "a b" twice');
  expect(new CallTable([call('a b'), call(/^a/)]).find('/list', ['a', 'b'])).toMatch('several calls');
});
