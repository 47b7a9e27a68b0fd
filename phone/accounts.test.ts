import { expectScreen, nativeViews, press, see, setUpApp } from './support';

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
