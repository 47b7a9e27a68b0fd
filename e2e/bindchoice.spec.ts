/*
 * Tests how the wizard is left: by choosing a member, whose sign-in then starts, or by one of the
 * ways back from its steps. A choice first swaps the platform record and then exchanges its token
 * for a sign-in, so the tests break or hold one request of that chain and check that record,
 * screen and signed-in member still fit together. The later tests walk through the steps with the
 * phone's back key and the arrow in the header, which don't always do the same. The last one
 * covers web pages shown inside the wizard.
 */
import type { Page } from '@playwright/test';
import { password } from '../school/world/accounts';
import { everywhere } from './support/account';
import { busy, button, deviceIdOf, errorLine, expect, field, headerBack, liveWizard } from './support/bind';
import { requestsTo, sentFields, shown, signedIn, test, tiles, watchLog } from './support/bind';

const tileOf = (page: Page, name: string) => tiles(page).filter({ hasText: name });
/**
 * Tests count these, because a sign-in that left the old home screen beneath the new one would
 * look right on the screen.
 */
const homeScreens = (page: Page) => page.getByLabel('Menu', { exact: true });
const platformRecord = (page: Page) => page.evaluate(() => window.rootComponent.state.tamsaplumoAsyncStorage);

test.describe('the member choice', () => {
  test('starts the sign-in again for the member who is signed in', async ({
    page,
    school,
    openWizard,
    throughStartUp,
  }) => {
    await openWizard('Bind4');
    // The blue circle marks the member who is signed in; the others have a grey one.
    await expect(tileOf(page, '陳樂怡').getByTestId('tile-circle')).toHaveCSS('border-top-color', 'rgb(0, 0, 255)');
    await expect(tileOf(page, '陳樂謙').getByTestId('tile-circle')).toHaveCSS('border-top-color', 'rgb(204, 204, 204)');
    // A slow phone still takes a tap on the second tile while the wizard closes.
    await tileOf(page, '陳樂怡').evaluate(
      (own: HTMLElement, other) => {
        // Both clicks happen in one go inside the page, so the second reaches its tile before the
        // app can draw anything new.
        own.click();
        (other as HTMLElement).click();
      },
      await tileOf(page, '陳樂謙').elementHandle(),
    );
    expect(await shown(page)).toBe('Router');
    await throughStartUp();
    expect([await shown(page), await signedIn(page)]).toEqual(['MainScreen', 'lokyi']);
    // The member's own tile needs no swap, so a request here would mean that the second tap had
    // counted.
    expect(requestsTo(school, '/user/swap')).toEqual([]);
    await expect(homeScreens(page)).toHaveCount(1);
  });

  test('changes nothing after a failure, and signs another member in', async ({
    page,
    school,
    openWizard,
    letTimePass,
    tokenHolders,
  }) => {
    await openWizard('Bind4');
    const before = await platformRecord(page);
    for (const [path, fault] of [
      ['/user/swap', { result: 21 }],
      ['/user/swap', 'no answer'],
      ['/user/get', { result: -1 }],
    ] as const) {
      school.goWrong(path, fault);
      await tileOf(page, '陳樂謙').click();
      school.goRight(path);
      // These failures are silent: neither a busy sign nor an error line nor an alert may be left.
      // The three locators are joined so that one count covers them.
      await expect(busy(page).or(errorLine(page)).or(page.getByRole('alertdialog'))).toHaveCount(0);
      expect(await platformRecord(page)).toEqual(before);
    }

    // Holding this request stops the chain halfway, where the record is already lokhim's but the
    // sign-in hasn't happened yet.
    const release = school.hold('/api/app/user/get_kid_token');
    await tileOf(page, '陳樂謙').click();
    await expect(busy(page)).toBeVisible();
    const device = `device_id=${await deviceIdOf(page)}`;
    const { id, familyToken } = await platformRecord(page);
    expect(id).toBe('u2102');
    // The swap is asked for with lokyi's token; the requests after it use the one that came back
    // for lokhim.
    expect(sentFields(school, '/user/swap')).toEqual(['access_token=<lokyi>', device, 'user_id=u2102', 'password=']);
    expect(sentFields(school, '/user/get')[0]).toBe('access_token=<lokhim>');
    expect(sentFields(school, '/get_kid_token')).toEqual([`access_token=${familyToken}`, device, 'checksum=']);
    release();
    await letTimePass(3000);
    expect(await shown(page)).toBe('MainScreen');
    expect(await tokenHolders()).toEqual(everywhere('lokhim'));
    await expect(homeScreens(page)).toHaveCount(1);
    await expect(busy(page)).toHaveCount(0);
  });

  test('gives the member the former record back when the wizard closes without a sign-in', async ({
    page,
    school,
    openWizard,
    letTimePass,
  }) => {
    await openWizard('Bind4');
    const before = await platformRecord(page);
    // This is never released, so the sign-in can't finish before the wizard is closed.
    school.hold('/api/app/user/get_kid_token');
    await tileOf(page, '陳樂謙').click();
    // The record has changed hands already, so closing the wizard has something to undo.
    expect((await platformRecord(page)).id).toBe('u2102');
    await headerBack(page).click();
    await letTimePass(1000);
    expect([await shown(page), await signedIn(page)]).toEqual(['MainScreen', 'lokyi']);
    expect(await platformRecord(page)).toEqual(before);
  });

  test('takes a tap again when the app returns after a sign-in that was put off', async ({
    page,
    school,
    openHome,
    openWizard,
    press,
    dismissBusy,
    letTimePass,
  }) => {
    await openHome({ os: 'ios' });
    await openWizard('Bind4');
    // One failure of this request makes the app ask what to do, and 'Later' puts the sign-in off.
    school.goWrong('/api/app/user/get_user', 'server error', 1);
    await tileOf(page, '陳樂謙').click();
    await letTimePass(1000);
    await press('Later');
    for (const state of ['background', 'active'] as const)
      await page.evaluate((next) => window.phone.setAppState(next), state);
    await dismissBusy();
    // The first tap was never followed by a sign-in. If it still blocked the tiles after the app's
    // return, this one would do nothing.
    await tileOf(page, '陳樂怡').click();
    await letTimePass(3000);
    expect([await shown(page), await signedIn(page)]).toEqual(['MainScreen', 'lokyi']);
  });

  test('ends on the sign-in screen when the exchange is refused', async ({
    page,
    school,
    openWizard,
    letTimePass,
    signIn,
  }) => {
    await openWizard('Bind4');
    school.goWrong('/api/app/user/get_kid_token', { result: 106 });
    await tileOf(page, '陳樂謙').click();
    await letTimePass(1000);
    expect(await shown(page)).toBe('Login');
    // Nothing of the wizard may be left over the sign-in screen, or it would get in the way of the
    // next sign-in.
    await expect(tiles(page).or(busy(page))).toHaveCount(0);
    await signIn('szelong');
    expect([await shown(page), await signedIn(page)]).toEqual(['MainScreen', 'szelong']);
    await expect(homeScreens(page)).toHaveCount(1);
  });
});

test.describe('the ways back', () => {
  test.use({
    situation: {
      who: 'lokyi',
      parents: [{ id: '7004', email: 'ng@family.example', name: '吳子峰', sex: 'M' }],
      familyEntries: { 'ng@family.example': [{ status: 'INVALID' }] },
    },
  });

  test('of a registration; a member choice has one only without a tile', async ({
    page,
    openWizard,
    registerAs,
    addAccount,
    press,
    pressBack,
  }) => {
    // `true` means that the app has dealt with the key itself, so the phone doesn't leave the app,
    // and the step stays where it is.
    const staysOn = async (step: string) => {
      await expect(headerBack(page)).toHaveCount(0);
      expect(await pressBack()).toBe(true);
      expect(await shown(page)).toBe(step);
    };
    // The first step of a registration has no arrow, but the key closes the wizard, unlike in the
    // steps after it.
    await openWizard('Bind1');
    await expect(headerBack(page)).toHaveCount(0);
    await pressBack();
    expect(await shown(page)).toBe('MainScreen');

    await openWizard('Bind1');
    await registerAs('new@family.example');
    await staysOn('Bind2A');
    await press('Back');
    await registerAs('ng@family.example');
    await staysOn('Bind2B');
    await field(page, 'Password').fill(password);
    await press('Login');
    await staysOn('Bind3');

    // Without a tile the member choice would be a dead end, so both ways lead back to the form.
    for (const goBack of [pressBack, () => headerBack(page).click()]) {
      await press('Done');
      expect(await shown(page)).toBe('Bind4');
      await expect(tiles(page)).toHaveCount(0);
      await goBack();
      expect(await shown(page)).toBe('Bind3');
    }
    await press(/Add School Account/);
    await press('Back');
    await press(/Add School Account/);
    // With an account added the choice has a tile, and from then on there is no way back.
    await addAccount('newchild');
    await press('Done');
    await staysOn('Bind4');
  });

  test("a registration shows and changes its own family, and leaves the member's record alone", async ({
    page,
    school,
    openWizard,
    registerAs,
    addAccount,
    press,
    letTimePass,
  }) => {
    await openWizard('Bind1');
    const before = await platformRecord(page);
    await registerAs('ng@family.example');
    await field(page, 'Password').fill(password);
    // The first fault strikes the lookup after the login, the second the one that the tile for
    // adding starts. The loop therefore sees the error twice, and the second tap gets through to
    // the form.
    school.goWrong('/user/get', 'no answer', 2);
    await press('Login');
    for (let attempt = 0; attempt < 2; attempt += 1) {
      await expect(errorLine(page)).toHaveText('Server response timeout. Please try again.');
      await expect(tiles(page)).toHaveText([/Add School Account/]);
      await press(/Add School Account/);
    }
    await addAccount('newchild');
    // f7004 is the family of the parent who is registering. The signed-in member's is f7001, which
    // must not be used here.
    expect(sentFields(school, '/add_member')).toContain('family_id=f7004');
    await expect(tiles(page)).toHaveText([/吳凱晴/, /Add School Account/]);

    // This leaves the wizard without a sign-in, so lokyi's record has to be the same as before the
    // registration.
    await page.evaluate(() => window.rootComponent.state.navigator?.navigate('MainScreen', {}));
    await letTimePass(1000);
    expect([await shown(page), await platformRecord(page)]).toEqual(['MainScreen', before]);
  });

  test('of the other openings', async ({ page, openWizard, press, pressBack }) => {
    for (const step of ['Bind3', 'Bind4']) {
      await openWizard(step);
      // The key does nothing on these two steps; only the arrow closes the wizard.
      await pressBack();
      expect(await shown(page)).toBe(step);
      await headerBack(page).click();
      expect(await shown(page)).toBe('MainScreen');
    }

    await openWizard('Bind3A');
    await expect(headerBack(page)).toHaveCount(0);
    // The key is ignored here too, which shows in that Done can still be pressed afterwards.
    await pressBack();
    await press('Done');
    await pressBack();
    expect(await shown(page)).toBe('Bind4');
    await headerBack(page).click();
    await press(/Add School Account/);
    await press('Back');
    expect(await shown(page)).toBe('MainScreen');

    // The blank page leaves the key to the screen beneath, which closes with all above it.
    await press('Menu');
    await press('ACCOUNTS MANAGEMENT');
    await openWizard('Bind9');
    // Covered screens are inert and keep their headers in the document, so those are left out of
    // the count.
    await expect(page.locator('[role=banner]:not([inert] *)')).toHaveCount(0);
    expect(await (await liveWizard(page)).evaluate(({ state }) => Object.keys(state.references))).toEqual([
      'BindRouter',
    ]);
    await pressBack();
    expect(await shown(page)).toBe('MainScreen');
  });
});

test("a web page inside the wizard hides its head and foot, and its url's secrets", async ({
  page,
  school,
  openWizard,
  pressBack,
  letTimePass,
}) => {
  const log = watchLog(page);
  await openWizard('Bind3');
  const wizard = await liveWizard(page);
  const url = `${school.address}/mailbox`;
  for (const [fullscreen, goBack] of [
    [false, pressBack],
    [true, () => button(page, 'Back').click()],
  ] as const) {
    // The query and the fragment are there to show that the log leaves them out.
    const params = { url: `${url}?who=me#top`, title: 'Mail', fullscreen };
    await wizard.evaluate(({ state }, record) => state.navigator.navigate('BindWebView', record), params);
    await letTimePass(1000);
    await expect(page.getByRole('heading', { name: 'Mail' })).toHaveCount(fullscreen ? 0 : 1);
    const header = (await page.getByRole('banner').last().boundingBox())!;
    const frame = (await page.locator('iframe').boundingBox())!;
    // The frame begins 200 points above the header's lower edge and ends 60 points below the
    // window, which keeps the web page's own head and foot out of sight.
    expect(header.y + header.height - frame.y).toBe(200);
    expect(frame.y + frame.height - page.viewportSize()!.height).toBe(60);
    // The route stays that of the step beneath, so going back from the web page returns to it.
    expect(await wizard.evaluate(({ state }) => state.navigator.routeName)).toBe('Bind3');
    await goBack();
    expect(await shown(page)).toBe('Bind3');
  }
  // One line for each of the two openings, both cut off before '?who=me#top'.
  expect(log.filter((line) => line.startsWith('BindWebViewUrl'))).toEqual([
    `BindWebViewUrl:${url}`,
    `BindWebViewUrl:${url}`,
  ]);
});
