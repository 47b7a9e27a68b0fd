import { buildForms, type ViewName, withText } from './forms';

test.each<[ViewName, Record<string, string>, boolean]>([
  ['changePassword', { old_password: 'x', password: 'abcdef' }, true],
  ['changePassword', { old_password: 'x', password: 'a'.repeat(31) }, true],
  ['changePassword', { old_password: 'x', password: ' abcde ' }, false],
  ['changePassword', { old_password: ' abcdef', password: 'abcdef ' }, false],
  ['changePassword', { password: 'abcdef', old_password: 'abcdef' }, false],
  ['changePassword', { old_password: '  ', password: 'abcdef' }, false],
  ['forgotPassword1', { emailTel: ' chan@family.example ' }, true],
  ['forgotPassword1', { emailTel: ' c@family.example' }, false],
  ['forgotPassword1', { emailTel: '55502101' }, false],
  ['forgotPassword2', { vcode: ' 12345a ', password: 'abcdef' }, true],
  ['forgotPassword2', { vcode: '12345', password: 'abcdef' }, false],
  ['forgotPassword2', { vcode: '1234567', password: 'abcdef' }, false],
  ['forgotPassword2', { vcode: '123456', password: 'abcde' }, false],
])('%s with %j: %s', (view, typed, enabled) => {
  const empty = buildForms('english', 'red');
  const forms = Object.entries(typed).reduce((last, [name, text]) => withText(last, view, name, text), empty);
  expect(forms[view].submit.enabled).toBe(enabled);
  expect({ ...forms, [view]: empty[view] }).toEqual(buildForms('english', 'red'));
});
