import { password } from '../school/world/accounts';
import { secrets } from './natives/expo-secure-store';
import { act, app, expectScreen, fillIn, isIos, press, school, screen, setUpApp } from './support';

setUpApp({ situation: 'notice with every question type', signedIn: false });

test('a new installation goes from start-up through the sign-in and the list to a notice', async () => {
  await fillIn(school.who, password);
  await press('登入');
  await expectScreen('MainScreen');
  expect(secrets.get('zurerAziradToken')).toBeTruthy();
  expect(JSON.stringify(school.received)).toContain(isIos ? 'apple-token' : 'google-token');

  await press(/^通告/);
  await expectScreen('NewNoticeList');
  await press(school.world.notices[0]!.title.zh);
  await expectScreen('NewNoticeContent');
  expect(screen.getByTestId('question-1')).toBeTruthy();
});

test('the white screen leads back to the first one', async () => {
  act(() => app.state.navigator?.navigate('PreBlank'));
  await expectScreen('Blank');
});
