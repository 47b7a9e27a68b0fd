import { sameId } from '../src/lib/sameId';
import { networking } from './natives/react-native-networking';
import { act, app, eventually, expectScreen, nativeViews, open, press, school, screen, see, setUpApp } from './support';

setUpApp({ situation: 'parent with two children' });

test("the drawer leads to the family's accounts, and from there to the form for another one", async () => {
  await press('Menu');
  await press('ACCOUNTS MANAGEMENT');
  await expectScreen('Account');
  await see('lokhim');

  await press('Add Account');
  await press('Yes');
  await expectScreen('AddMember');
  expect(await nativeViews('TextInput')).toHaveLength(3);
});

test("web pages forget the last child when that one's have closed, and before anything is asked in the next one's name", async () => {
  const page = { paymentUrl: `${school.address}/payment/orders/1`, leftButton: 'done', isSelectPayment: 'Y' } as const;
  await open('NewNoticePaymentWebView', page);
  await nativeViews('RNCWebView');
  const before = school.received.length;
  const found: object[] = [];
  networking.clearCookies.mockImplementation(() => {
    const isPageOpen = screen.UNSAFE_root.findAll(({ type }) => type === ('RNCWebView' as never)).length > 0;
    const isNextKnown = school.received.slice(before).some(({ member }) => member === 'lokhim');
    found.push({ isPageOpen, isNextKnown });
  });
  act(() => app._globalSwapAccount(app.state.asyncMemberStorage.find(({ id }) => sameId(id, 2102))!.display_id));
  await eventually(() => expect(school.received.at(-1)?.member).toBe('lokhim'));
  expect(found).toEqual([{ isPageOpen: false, isNextKnown: false }]);
});
