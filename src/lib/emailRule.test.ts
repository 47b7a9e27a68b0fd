import { isEmailAddress } from './emailRule';

test.each([
  ['ab@c.d', true],
  ['chan@family.example', true],
  ['chan@mail.family.example', true],
  ['a@c.d', false],
  ['@c.d', false],
  ['chan', false],
  ['chan@family', false],
  ['chan@family..example', false],
  ['chan@family.example.', false],
  ['chan@family.example@home', false],
])('%s: %s', (text, valid) => {
  expect(isEmailAddress(text)).toBe(valid);
});
