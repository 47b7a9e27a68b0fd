import { password } from '../school/world/accounts';
import type { RouteName } from '../src/shell/routes/table';
import { busy, codeField, expect, field, newestCode, test, tiles } from './support/bind';

// The calls that the screens' own flows leave sound.

const api = '/api/app/school';
const calendar = { displayCalendar: true };
const idsOnly = /^data(\.rows)?(\.0(\.(\w*id|status))?)?$/;

for (const [member, screen, params, paths] of [
  ['lokyi', 'AttendanceList', calendar, [`${api}/attendance/get_config`]],
  ['mswong', 'AttendanceApproveLeave', calendar, [`${api}/info/get_year`, `${api}/info/get_class`]],
  ['mswong', 'VideoList', {}, [`${api}/info/get_year`]],
  ['mswong', 'VideoFilter', { type_index: 3 }, ['/api/app/user/get_class', `${api}/info/get_student`]],
] satisfies [string, RouteName, object, string[]][]) {
  test(`${screen} survives odd look-ups`, async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome({ member });
    for (const path of paths) await trySpoiltResponses(path, () => openScreen(screen, params), { only: idsOnly });
  });
}

test('the home screen survives odd member lists', async ({ page, openHome, letTimePass, trySpoiltResponses }) => {
  await openHome();
  const reload = async () => {
    await page.evaluate(() => window.rootComponent.state.references.MainScreen?._fetchMemberList());
    await letTimePass(100);
  };
  await trySpoiltResponses('/api/app/user/all_member_list', reload, { only: /^data(\.0(\.(id|name|user_\w+))?)?$/ });
});

test('the registration of an address survives odd responses', async ({
  page,
  school,
  openHome,
  openScreen,
  press,
  trySpoiltResponses,
}) => {
  await openHome();
  await trySpoiltResponses('/api/app/user/reg_mail', async () => {
    await openScreen('Login_FirstLogin', { first_login_token: school.tokenOf('newchild') });
    await page.locator('input').last().fill('baba@family.example');
    await press('Get Verification Code');
  });
});

test.describe('a wizard survives odd responses', () => {
  /** Its steps keep the back key to themselves. */
  const wizard = test.extend<{ visiting(path: string, steps: () => Promise<void>): Promise<void> }>({
    visiting: async ({ page, openHome, openScreen, trySpoiltResponses }, provide) => {
      await openHome();
      await provide((path, steps) =>
        trySpoiltResponses(path, async () => {
          await steps();
          await expect(busy(page).or(page.getByTestId('screen-failure'))).toHaveCount(0);
          await openScreen('MainScreen');
        }),
      );
    },
  });

  wizard('to a reset and a change of password', async ({ page, school, openScreen, press, visiting }) => {
    const askForCode = async () => {
      await openScreen('PasswordNavigator', { initialView: 'Password1', emailPhone: 'lee@family.example' });
      await press('Continue');
    };
    await visiting('/user/send_reset', askForCode);
    await visiting('/user/reset_password', async () => {
      await askForCode();
      await codeField(page).fill(newestCode(school));
      await press('Continue');
      await field(page, 'New Password *').fill('new moon');
      await press('Continue');
    });
    await visiting('/user/update_password', async () => {
      await openScreen('PasswordNavigator', { initialView: 'Password3', emailPhone: '' });
      await field(page, 'Old Password *').fill('not the old one');
      await field(page, 'New Password *').fill('new moon');
      await press('Continue');
    });
  });

  wizard('to a registration', async ({ page, school, openWizard, registerAs, press, visiting }) => {
    let parents = 0;
    const register = async () => {
      await openWizard('Bind1');
      await registerAs(`parent${(parents += 1)}@family.example`);
    };
    await visiting('/user/register', register);
    await visiting('/user/verify', async () => {
      await register();
      await codeField(page).fill(newestCode(school));
      await press('Continue');
    });
  });

  wizard("to a parent's sign-in and a choice", async ({ page, school, openWizard, registerAs, press, visiting }) => {
    // So that the choice signs nobody in.
    school.goWrong('/user/get', { result: 21 });
    await visiting('/user/swap', async () => {
      await openWizard('Bind4');
      await tiles(page).filter({ hasText: '陳樂謙' }).click();
    });
    await visiting('/auth/login', async () => {
      await openWizard('Bind1');
      await registerAs('lee@family.example');
      await field(page, 'Password').fill(password);
      await press('Login');
    });
  });
});
