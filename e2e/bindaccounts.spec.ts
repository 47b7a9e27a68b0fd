/*
 * Tests the wizard that adds a child's school account to a family, from the accounts screen down
 * to the requests it sends and the records it stores. Many tests open the form with `openForm`,
 * then make the school's server fail or hold back an answer, and check both what the screen says
 * and which requests arrived. `hold` gives a function that lets the answer go, so a test can close
 * the wizard or switch member while a request is under way. The last groups open single steps
 * directly, to check the tiles, the limit of five and the panels.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../school/core/faults';
import { password } from '../school/world/accounts';
import { sampleSettings } from '../settings/sample';
import { busy, button, cbsOf, currentScreen, deviceIdOf, errorLine, expect, field, headerBack } from './support/bind';
import { liveWizard, requestsTo, sentFields, shown, test as base, tiles, watchLog } from './support/bind';

const test = base.extend<{ openForm(): Promise<void> }>({
  /** Through the accounts screen, with the switch on. */
  openForm: async ({ page, openHome, mergeRoot, openScreen, press }, provide) => {
    // The fixture hands over a function, not an open form, so a test can prepare things first and
    // open the form more than once.
    await provide(async () => {
      // The browser is still on its blank page only if the app hasn't been opened; a later call
      // goes on in the running app and keeps its state.
      if (page.url() === 'about:blank') await openHome();
      await mergeRoot({ useNewLogin: true });
      await openScreen('Account');
      await press('Add Account');
      await press('Yes');
    });
  },
});

/**
 * A string matches any part of the button's name, whatever its case, so the short login is enough
 * to find a tile with more text.
 */
const accountTile = (page: Page, text: string) => page.getByRole('button', { name: text });
const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>);

test.describe('the accounts screen', () => {
  test.use({
    situation: {
      who: 'lokyi',
      familyEntries: {
        'chan@family.example': [{ permit_user_name: 'Cousin' }, { permit_user_name: 'Gone', status: 'INVALID' }],
      },
    },
  });

  test('has neither wizard nor further tiles until the switch is on', async ({
    page,
    openScreen,
    mergeRoot,
    press,
    pressBack,
  }) => {
    await openScreen('Account');
    // The entry is in the family's list from the start, so it is the switch alone that keeps its
    // tile away here.
    await expect(accountTile(page, 'Cousin')).toHaveCount(0);
    await press('Add Account');
    await press('Yes');
    expect(await currentScreen(page)).toBe('AddMember');
    await pressBack();

    await mergeRoot({ useNewLogin: true });
    await expect(accountTile(page, 'Cousin')).toHaveText('Cousinpupil9001@willow');
    // An entry whose status is INVALID gets no tile, even with the switch on.
    await expect(accountTile(page, 'Gone')).toHaveCount(0);
    // Exactly one: the switch must not draw a second tile for a member who had one before.
    await expect(accountTile(page, 'lokhim')).toHaveCount(1);
  });

  test('adds a child through the wizard, also to a family of five', async ({ page, school, openForm, addAccount }) => {
    const log = watchLog(page);
    await openForm();
    expect(await currentScreen(page)).toBe('BindNavigator');
    expect(await (await liveWizard(page)).evaluate(({ state }) => [state.prevScreen, state.currentScreen])).toEqual([
      'BindRouter',
      'Bind3',
    ]);
    await expect(button(page, 'Continue')).toBeDisabled();
    // Opening the app and the form has sent requests too; counting from here leaves them out of
    // the list checked below.
    const before = school.received.length;
    // The capitals and spaces are typed on purpose: 'New Child' has to arrive as newchild@maple,
    // and the password without the spaces around it.
    await addAccount('New Child', ` ${password} `);

    await expect.poll(() => currentScreen(page)).toBe('Account');
    await expect(accountTile(page, 'newchild')).toHaveCount(1);
    const uuid = await deviceIdOf(page);
    const device = `device_id=${uuid}`;
    const rest = ['language=english', 'lang=english', 'region=hk', 'apn_token='];
    // The token that the child's login is answered with has to come back as `kid_token` in the
    // add, which proves to the school that the account is theirs to add.
    const { data: kidToken } = requestsTo(school, '/auth/login')[0]!.response as { data: string };
    // The order matters: the child's login and data are checked before the add, and the signed-in
    // member's own record and the member list are loaded again after it.
    expect(school.received.slice(before).map(({ path }) => path)).toEqual([
      '/auth/login',
      '/user/get',
      '/family/add_member',
      '/user/get',
      '/api/app/user/all_member_list',
    ]);
    expect(sentFields(school, '/auth/login')).toEqual(['username=newchild@maple', `password=${password}`, device]);
    // The last but one `/user/get` is the child's and carries the child's token; the last one,
    // checked further down, is the reload with lokyi's.
    expect(sentFields(school, '/user/get', -2)).toEqual(['access_token=<newchild>', device, ...rest]);
    expect(sentFields(school, '/add_member')).toEqual([
      'access_token=<lokyi>',
      device,
      'relation=CHILD',
      'first_name=吳凱晴',
      'sex=F',
      'bg_id=2',
      `kid_token=${kidToken}`,
      'family_id=f7001',
      ...rest,
    ]);
    expect(sentFields(school, '/user/get')).toEqual(['access_token=<lokyi>', device, ...rest]);
    expect(cbsOf(school, '/add_member')).toBe('off');

    const record = await page.evaluate(() => window.rootComponent.state.tamsaplumoAsyncStorage);
    const token = record.familyToken!;
    const store = await stored(page);
    // Five entries before the add and the new child make six, so the limit of five doesn't hold
    // back this way of adding.
    expect(record.family).toHaveLength(6);
    // The stored record has one field more than the one in the state, `family_id`.
    expect(JSON.parse(store['secureStore.getUser']!)).toEqual({ ...record, family_id: 'f7001' });
    expect(store).toMatchObject({
      'secureStore.ririrAvadToken': token,
      ririrAvadRegion: 'hk',
      ririrAvadLanguage: 'english',
      ririrAvadUUID: uuid,
      ririrAvadUserAgreement: 'Y',
    });
    // The token, region, language and device id are kept twice, singly in local storage and
    // together in the app group's store, and both have to agree after the add.
    expect(await page.evaluate((group) => window.phone.groupStore[group], sampleSettings.appGroup)).toEqual({
      ririrAvadInfo: { token, region: 'hk', language: 'english', uuid },
    });
    expect(await page.evaluate(() => window.rootComponent.state.userAgreement)).toBe(true);
    // Only keys that begin with 'secureStore.' may hold a secret. All other stored entries and the
    // whole log are joined into one text, which is then searched for both tokens and the password.
    const inTheClear =
      Object.entries(store)
        .filter(([key]) => !key.startsWith('secureStore.'))
        .join() + log.join();
    for (const secret of [token, kidToken, password]) expect(inTheClear).not.toContain(secret);
    // The log gets the result codes without the data beside them. The chain goes on after a login
    // that gives 210, so that code is no failure.
    expect(log).toEqual(
      expect.arrayContaining([
        'loginResult:{"result":210}',
        'getUserResult:{"result":1}',
        'addMemberResult:{"result":1}',
      ]),
    );
  });
});

test('an account that cannot be proved keeps what was typed, and says why where there is a text', async ({
  page,
  school,
  openForm,
  addAccount,
  press,
  mergeRoot,
}) => {
  await openForm();
  // The capitals don't hide that lokhim is in the family already. The form finds this out by
  // itself, so no login is sent.
  await addAccount('LokHim');
  await expect(errorLine(page)).toHaveText('This account has already been added to this family.');
  expect(requestsTo(school, '/auth/login')).toEqual([]);
  await addAccount('szelong');
  await expect(errorLine(page)).toContainText('added to another family group');
  await addAccount('newchild', 'wrong');
  await expect(errorLine(page)).toContainText('There is account or password error');
  // From here on the form is filled in correctly, so each error in the cases below comes from the
  // fault alone.
  await field(page, 'Password').fill(password);

  // The last column holds the error lines expected. An empty list means that no line is shown at
  // all, as for result 999, which has no text.
  const cases: [string, Fault, RegExp[]][] = [
    ['/auth/login', { result: 206 }, [/email address "newchild@maple" in/]],
    ['/auth/login', { result: -1 }, [/^Server response timeout/]],
    ['/auth/login', 'no answer', [/^Server response timeout/]],
    ['/user/get', 'no JSON', [/^Server response timeout/]],
    ['/user/get', { result: 21 }, [/^Obtain Account Information Failure/]],
    ['/user/get', { result: 999 }, []],
  ];
  for (const [path, fault, lines] of cases) {
    school.goWrong(path, fault);
    await press('Continue');
    school.goRight(path);
    // Once the busy sign is gone the chain has ended, and what the error line says belongs to this
    // case.
    await expect(busy(page)).toHaveCount(0);
    await expect(errorLine(page)).toHaveText(lines);
    await expect(field(page, 'Account Code')).toHaveValue('newchild');
  }
  await mergeRoot({ isNetworkConnected: false });
  await press('Continue');
  await expect(errorLine(page)).toContainText('Please check the network connection');
  // The login and the look at the child's data both come before the add, so a failure in either
  // must not let an add through.
  expect(requestsTo(school, '/add_member')).toEqual([]);
});

test('a refused add leaves the form filled; 24 is a success; a failed reload leaves the wizard open', async ({
  page,
  school,
  openForm,
  addAccount,
  press,
}) => {
  await openForm();
  // The last argument limits the fault to one request; the next add is answered as usual unless
  // another fault is set.
  school.goWrong('/family/add_member', { result: 211 }, 1);
  await addAccount('newchild');
  await expect(errorLine(page)).toContainText('Add Account Failure');
  await expect(field(page, 'Account Code')).toHaveValue('newchild');
  await expect(field(page, 'Password')).toHaveValue(password);

  // Result 24 is taken like a success: the form shows no error and goes on to reload, which is
  // what fails here.
  school.goWrong('/family/add_member', { result: 24, data: 'u2105' }, 1);
  school.goWrong('/api/app/user/all_member_list', 'server error');
  // Opening the app has loaded the member list already, so the test looks for one request more
  // than there are now.
  const reloads = requestsTo(school, '/all_member_list').length;
  await press('Continue');
  await expect.poll(() => requestsTo(school, '/all_member_list')).toHaveLength(reloads + 1);
  await expect(busy(page)).toHaveCount(0);
  await expect(errorLine(page)).toHaveCount(0);
  expect(await shown(page)).toBe('Bind3');
});

test('a missing record is fetched before the add, which waits for it', async ({
  page,
  school,
  openForm,
  mergeRoot,
  addAccount,
  press,
}) => {
  await openForm();
  // Without a record there is no family id to send with the add, so the form has to fetch the
  // record first.
  await mergeRoot({ tamsaplumoAsyncStorage: {} });
  school.goWrong('/user/get', 'no answer', 1);
  await addAccount('newchild');
  await expect(errorLine(page)).toHaveText('Server response timeout. Please try again.');
  await expect(field(page, 'Account Code')).toHaveValue('newchild');
  // After the failed fetch no add may have been sent, the form is still there and nothing is left
  // busy, so Continue can be pressed again.
  expect([requestsTo(school, '/add_member'), await shown(page), await busy(page).count()]).toEqual([[], 'Bind3', 0]);
  await press('Continue');
  // The state was emptied above, so this family id can only come from the record fetched on the
  // second try.
  expect(sentFields(school, '/add_member')).toContain('family_id=f7001');
  await expect(accountTile(page, 'newchild')).toHaveCount(1);
});

// With 'lost answer' the server carries out the add and only its reply goes missing, so both cases
// end with the child in the family and an app that doesn't know it.
for (const [how, path, fault] of [
  ['an accepted add whose reload is lost', '/user/get', 'no answer'],
  ['an add whose response is lost', '/family/add_member', 'lost answer'],
] as const) {
  test(`${how} isn't sent again`, async ({ page, school, openForm, addAccount, letTimePass, press }) => {
    await openForm();
    // Holding the login gives the test time to set up the hold and the fault on the add before the
    // chain gets there.
    const release = school.hold('/auth/login');
    await addAccount('newchild');
    const releaseAdd = school.hold('/family/add_member');
    if (path === '/family/add_member') school.goWrong(path, fault, 1);
    release();
    await letTimePass(500);
    // By now the child's own `/user/get` has been answered and the add is waiting, so this fault
    // strikes only the lookups after the add.
    school.goWrong('/user/get', 'no answer');
    releaseAdd();
    await letTimePass(2000);
    await expect(errorLine(page)).toHaveText('Server response timeout. Please try again.');
    school.goRight('/user/get');
    await press('Continue');
    // One login and one add in all: the second Continue only looks the family up again and finds
    // the child there.
    expect([requestsTo(school, '/add_member').length, requestsTo(school, '/auth/login').length]).toEqual([1, 1]);
    await expect(accountTile(page, 'newchild')).toHaveCount(1);
    expect(await currentScreen(page)).toBe('Account');
  });
}

test('an add that nothing was heard of is found to be done by the next wizard', async ({
  page,
  school,
  openForm,
  addAccount,
  letTimePass,
}) => {
  await openForm();
  const release = school.hold('/family/add_member', 1);
  school.goWrong('/family/add_member', 'lost answer', 1);
  await addAccount('newchild');
  // The next two lookups fail as well, so this wizard closes without learning that its add was
  // carried out.
  school.goWrong('/user/get', 'no answer', 2);
  release();
  await letTimePass(2000);
  await headerBack(page).click();
  await openForm();
  // The same child is entered in a new wizard, which must end on the accounts screen with one tile
  // and no complaint about the earlier add.
  await addAccount('newchild');
  await expect(accountTile(page, 'newchild')).toHaveCount(1);
  expect(await currentScreen(page)).toBe('Account');
});

test('closing the wizard stops a chain before its add, but not after it', async ({
  page,
  school,
  openForm,
  addAccount,
  letTimePass,
}) => {
  // The number is how many adds the server has received by the end of the round. The login comes
  // first because it leaves the family unchanged, so the second round can still add the same
  // child.
  for (const [path, added] of [
    ['/auth/login', 0],
    ['/family/add_member', 1],
  ] as const) {
    await openForm();
    const release = school.hold(path);
    await addAccount('newchild');
    await headerBack(page).click();
    // Closing the wizard has to take the busy sign away at once, though the request is still being
    // held.
    await expect(busy(page)).toHaveCount(0);
    release();
    await letTimePass(1000);
    expect(requestsTo(school, '/add_member')).toHaveLength(added);
    await expect(accountTile(page, 'newchild')).toHaveCount(added);
    expect(await currentScreen(page)).toBe('Account');
  }
  // The wizard was closed before the add was answered, yet the reload after it has still reached
  // the stored record.
  expect((await stored(page))['secureStore.getUser']).toContain('newchild@maple');
});

test("an add that outlasts a switch of member doesn't bring the last one's record back", async ({
  page,
  school,
  openForm,
  addAccount,
  letTimePass,
}) => {
  await openForm();
  const release = school.hold('/family/add_member');
  await addAccount('newchild');
  // The switch is made through the root component, as the open wizard covers the screens beneath
  // it.
  await page.evaluate(() => {
    const { asyncMemberStorage } = window.rootComponent.state;
    window.rootComponent._globalSwapAccount(
      asyncMemberStorage.find(({ passport }) => passport === 'lokhim')!.display_id,
    );
  });
  await letTimePass(3000);
  expect(await currentScreen(page)).not.toBe('BindNavigator');
  release();
  await letTimePass(1000);
  // The held answer belongs to lokyi, but by now lokhim, u2102, is the member. The late reload
  // must neither replace his record nor store her token again.
  expect(await page.evaluate(() => window.rootComponent.state.tamsaplumoAsyncStorage.id)).toBe('u2102');
  // The key contains a dot, so it is given as an array; a plain string would be read as a path of
  // two properties.
  expect(await stored(page)).not.toHaveProperty(['secureStore.ririrAvadToken']);
  await expect(busy(page)).toHaveCount(0);
});

test('the form leads from field to field, and a password alone is sent', async ({ page, school, openForm, press }) => {
  await openForm();
  // The capital becomes small, and '@' isn't kept but moves the focus to the school code. The keys
  // after it go to that field, which is why it is emptied next.
  await field(page, 'Account Code').pressSequentially('Xy@z ');
  await expect(field(page, 'Account Code')).toHaveValue('xy');
  await expect(field(page, 'School Code')).toBeFocused();
  await field(page, 'School Code').fill('');
  // Text that arrives in one piece is split at the '@', and its space is dropped: 'newchild' stays
  // here and 'maple' goes to the school code.
  await field(page, 'Account Code').fill('new child@maple');
  await expect(field(page, 'School Code')).toBeFocused();
  await expect(field(page, 'School Code')).toHaveValue('maple');
  await expect(field(page, 'Account Code')).toHaveValue('newchild');
  await field(page, 'School Code').fill('');
  // A tap on another field stays there.
  await field(page, 'Account Code').click();
  await field(page, 'Password').click();
  await expect(field(page, 'Password')).toBeFocused();
  await field(page, 'Account Code').fill('Ab');
  await field(page, 'Account Code').press('Enter');
  await expect(field(page, 'School Code')).toBeFocused();
  await field(page, 'School Code').fill('Cd');
  await field(page, 'School Code').press('Enter');
  await expect(field(page, 'Password')).toBeFocused();
  await field(page, 'Password').fill('x');
  await press('Clear');
  await press('Clear');
  await press('Continue');
  // The username is the two codes joined by '@', so with both cleared only the sign is left. The
  // password survives the clearing and is enough for Continue to send the form.
  expect(sentFields(school, '/auth/login').slice(0, 2)).toEqual(['username=@', 'password=x']);
});

test.describe('the overview', () => {
  const longName = 'Wolfeschlegelsteinhausen Bergerdorff the Younger';
  test.use({
    situation: {
      who: 'tszching',
      familyEntries: {
        'ho@family.example': [{ permit_user_name: longName, permit_grade_type: 'K1' }, { permit_user_name: null }],
      },
    },
  });

  for (const viewport of [
    { width: 320, height: 568 },
    { width: 810, height: 1010 },
  ]) {
    test(`has two tiles to a row and names on one line, ${viewport.width} points wide`, async ({
      page,
      openWizard,
    }) => {
      await page.setViewportSize(viewport);
      await openWizard('Bind3A');
      // The entry whose name is null still gets a tile, under the name Undefined, and the tile for
      // adding comes last.
      await expect(tiles(page)).toHaveText([
        /何嘉欣Staff\/Teacher$/,
        /林子晴K3Student$/,
        /YoungerK1Student$/,
        /UndefinedStudent$/,
        /Add School Account$/,
      ]);
      const boxes = await Promise.all((await tiles(page).all()).map(async (tile) => (await tile.boundingBox())!));
      // Tiles with the same top edge form a row. Five tiles with two to a row give the row numbers
      // 0, 0, 1, 1, 2.
      const rows = [...new Set(boxes.map(({ y }) => y))];
      expect(boxes.map(({ y }) => rows.indexOf(y))).toEqual([0, 0, 1, 1, 2]);
      const name = (await page.getByText(longName).boundingBox())!;
      // A height below 25 leaves room for one line only. The name is on the third tile, so it must
      // also end before the fourth, its neighbour on the right, begins.
      expect(name.height).toBeLessThan(25);
      expect(name.x + name.width).toBeLessThanOrEqual(boxes[3]!.x);
    });
  }

  test('counts entries without a tile towards "Done" and the limit of five', async ({
    page,
    school,
    openWizard,
    press,
    answer,
  }) => {
    school.world.accounts.find(({ login }) => login === 'msho')!.email = '';
    // These three entries get no tile, nor does the member whose email was emptied. Still, two
    // members and three entries make five, so the limit is reached with a single tile on the
    // screen.
    school.world.familyEntries['ho@family.example'] = [
      { status: 'INVALID' },
      { permit_school_id: null },
      { permit_kid_acc: '' },
    ];
    await openWizard('Bind3A');
    await expect(tiles(page)).toHaveText([/林子晴/, /Add School Account/]);
    await press(/Add School Account/);
    await answer('has already reached the limit');
    await expect(button(page, 'Done')).toBeEnabled();
  });

  test('survives odd records', async ({ openHome, openWizard, press, trySpoiltResponses }) => {
    await openHome();
    // The step is opened anew and left again for each spoilt response, so one odd record can't
    // affect the next visit.
    const visit = async () => {
      await openWizard('Bind3A');
      await press('Back');
    };
    // This picks what is spoilt: the data as a whole, its id, the family, the family's first entry
    // and three fields of that entry.
    await trySpoiltResponses('/user/get', visit, {
      only: /^data(\.id|\.family(\.0(\.(owner|permit_kid_acc|permit_bg_id))?)?)?$/,
    });
  });
});

test('the panels, the birthday and the swap, which no control opens', async ({
  page,
  school,
  openWizard,
  press,
  answer,
  letTimePass,
}) => {
  await openWizard('Bind3');
  // The handle refers to the live step inside the page, so its state can be set and its methods
  // called although no button does so.
  const step = await (await liveWizard(page)).evaluateHandle(({ state }) => state.references['Bind3']!);
  for (const [panel, choice] of [
    ['sexes', 'Girl'],
    ['gradeTypes', 'K2'],
    ['backgrounds', 'Dog'],
    ['sexes', 'Close'],
  ] as const) {
    await step.evaluate((live, name) => live.setState({ panel: name }), panel);
    await press(choice);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  // The last round closed the sexes without a choice, so 'F' from the first round has to remain.
  expect(await step.evaluate(({ state }) => state['chosen'])).toEqual({ sex: 'F', gradeType: 'K2', bg_id: '4' });

  // The date picker is confirmed as it opens. That date is refused, and the birthday stays as it
  // was.
  await step.evaluate((live) => live._setDate());
  await letTimePass(500);
  await press(/^done$/i);
  await answer('The date you selected does not make sense.');
  expect(await step.evaluate(({ state }) => state['birthday'])).toBe('');

  school.goWrong('/user/swap', { result: 21 });
  // `void` drops the promise, so the call returns at once and the test is free to answer the alert
  // that the swap brings up.
  await step.evaluate((live) => void live._swapMember('u2102'));
  await answer('The API access is invalid');
});
