import { checkEmailPhone } from './emailPhone';

test.each([
  [' 5550 2101\n', '55502101', null],
  ['  ', '', null],
  ['+852 5550', '+8525550', 'invalidPhone'],
  ['5550-2101', '5550-2101', 'invalidPhone'],
  ['chan', 'chan', 'invalidPhone'],
  [' chan @family.example ', 'chan@family.example', null],
  ['c @family.example', 'c@family.example', 'invalidEmail'],
])('%j', (typed, value, problem) => {
  expect(checkEmailPhone(typed)).toEqual({ value, problem });
});
