import { Keyboard, TextInput } from 'react-native';
import { password } from '../school/world/accounts';
import { mailbox } from '../school/world/mailbox';
import type { TextInputHandle } from '../src/ui';
import { expectScreen, fillIn, fireEvent, nativeViews, open, press, school, screen, see, setUpApp } from './support';

setUpApp({ situation: 'first login', signedIn: false, stored: { zurerAziradLanguage: 'english' } });

test('a sheet takes the keyboard away, and no field brings it back', async () => {
  const [account] = await nativeViews('TextInput');
  const { focus } = screen.UNSAFE_getAllByType(TextInput)[0]!.instance as TextInputHandle;
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await press(/^Region/);
  expect(dismiss).toHaveBeenCalledTimes(1);
  fireEvent.changeText(account, 'lokyi');
  fireEvent(account, 'blur');
  expect(focus).not.toHaveBeenCalled();
  await press('Cancel');
  fireEvent(account, 'blur');
  expect(focus).toHaveBeenCalledTimes(1);
});

test("a new child's first sign-in asks for an e-mail address and sends a code there", async () => {
  await fillIn(school.who, password);
  await press('Login');
  await press('Go');
  await expectScreen('Login_FirstLogin');
  await fillIn('baba@family.example');
  await press('Get Verification Code');
  await see(/Get Verification Code Again/);
  expect(mailbox(school.world)).toMatchObject([{ to: 'baba@family.example' }]);
});

test("the platform's sign-in shows its form", async () => {
  await open('LoginTamsaPlumo', {
    emailAddress: 'chan@family.example',
    userAccPassport: school.who,
    userAccPassword: password,
    region: 'hk',
    language: 'english',
    isTaiwanVersion: false,
  });
  expect(await nativeViews('TextInput')).toHaveLength(2);
});
