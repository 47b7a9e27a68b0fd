import { getItemAsync } from 'expo-secure-store';
import { password } from '../school/world/accounts';
import { mailbox } from '../school/world/mailbox';
import type { BindNavigator } from '../src/bind';
import {
  act,
  app,
  expectScreen,
  fireEvent,
  fillIn,
  letTimePass,
  nativeViews,
  open,
  press,
  school,
  see,
  setUpApp,
} from './support';

setUpApp({ situation: 'parent with two children' });

test('a known address signs in, and a web page opens inside the wizard', async () => {
  await open('BindNavigator', { initialView: 'Bind1', parentEmail: 'lee@family.example' });
  await see(/was registered with/);
  await letTimePass(1000);
  const { BindNavigator } = app.state.references as { BindNavigator: BindNavigator };
  act(() =>
    BindNavigator.state.navigator?.navigate('BindWebView', { url: `${school.address}/mailbox`, title: 'Mail' }),
  );
  await letTimePass(1000);
  const [page] = await nativeViews('RNCWebView');
  expect(page.props['newSource']).toMatchObject({ uri: `${school.address}/mailbox` });
  await press('Back');
  await letTimePass(1000);
  await press('Back');
  await expectScreen('MainScreen');
});

test('a parent registers, adds a child and goes on as that child', async () => {
  await open('BindNavigator', { initialView: 'Bind1' });
  await fillIn('Ng Chi Fung', 'ng@family.example', 'full moon');
  await press('Continue');
  await see(/Please check the email/);
  await letTimePass(1000);
  await fillIn(mailbox(school.world)[0]!.code);
  await press('Continue');
  await letTimePass(1000);
  await press('Add School Account');
  // A browser's e-mail input trims the spaces by itself.
  await fillIn(' New Child ', 'MAPLE', password);
  fireEvent((await nativeViews('TextInput'))[0], 'blur');
  await press('Continue');
  await see('吳凱晴');
  expect(await getItemAsync('getUser')).toContain('newchild@maple');
  await press('Done');
  await letTimePass(1000);
  await press('吳凱晴');
  await expectScreen('MainScreen');
  expect(school.received.findLast(({ path }) => path.endsWith('/get_user'))?.member).toBe('newchild');
});
