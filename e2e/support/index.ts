import { test as playwright } from '@playwright/test';
import { type School, startSchool } from '../../school/server';
import { password as samplePassword } from '../../school/world/accounts';
import type { Situation, SituationName } from '../../school/world/situations';
import type { AppType, RegionCode } from '../../settings/types';
import type { BrowserPhone } from '../../src/platform/browserPhone';
import type { PhoneSetup } from '../../src/platform/browserSetup';
import { passingTime } from './time';

export { expect } from '@playwright/test';

declare global {
  interface Window {
    phone: BrowserPhone;
  }
}

export interface Opening {
  os?: 'ios' | 'android';
  edition?: AppType;
  language?: 'zh' | 'cn' | 'english';
  region?: RegionCode;
  /** The login name of a member who is signed in already. */
  member?: string;
  /** What the app's key-value store holds. */
  stored?: Record<string, string>;
  /** What the phone is like, see docs/platform.md. */
  phone?: Partial<PhoneSetup>;
}

interface Options {
  /** Which school the test needs: a situation's name, or what differs from the usual school. */
  situation: SituationName | Situation;
  /** What the clocks of the phone and of the school say at the start. */
  now: Date;
}

interface Flow {
  school: School;
  /** Opens the app as a phone would; what is stored is put there once, so that a reload finds what the app left. */
  openApp(opening?: Opening): Promise<void>;
  /** Runs the page's clock forward and lets the requests in between be answered. */
  letTimePass(milliseconds: number): Promise<void>;
  /** From the first screen to the sign-in screen or the home screen. */
  throughStartUp(): Promise<void>;
  /** Signs in on the sign-in screen and goes on to the home screen: the one whom the situation is about, if nobody else. */
  signIn(name?: string, password?: string): Promise<void>;
}

/** An ordinary school day, so that a test sees the same dates whenever it runs. */
const schoolDay = new Date('2026-01-14T10:00:00');

export const test = playwright.extend<Options & Flow>({
  situation: ['parent with two children', { option: true }],
  now: [schoolDay, { option: true }],

  school: async ({ situation, now }, provide) => {
    const school = await startSchool({ situation, now });
    await provide(school);
    await school.close();
  },

  page: async ({ page, school, now }, provide) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
    await page.clock.install({ time: now });
    await provide(page);
    playwright.expect(errors, 'errors in the page').toEqual([]);
    playwright.expect(school.misunderstood, 'requests that the school does not understand').toEqual([]);
  },

  openApp: async ({ page, school }, provide) => {
    await provide(async ({ os, edition, phone = {}, ...opening } = {}) => {
      const query = new URLSearchParams({ frame: 'no', ...(os && { os }), ...(edition && { edition }) });
      await page.addInitScript(prepare, { stored: storedAtFirst(school, opening), phone });
      await page.goto(`${school.address}/?${query}`);
    });
  },

  letTimePass: async ({ page, school }, provide) => provide(passingTime(page, school)),

  throughStartUp: async ({ page, letTimePass }, provide) => {
    /** The sign-in screen, a question, or the home screen with its member. */
    const arrived = page
      .locator('input[type=password], [role=dialog], [role=alertdialog]')
      .or(page.getByRole('button', { name: /^(Notice|通告)/ }));
    await provide(async () => {
      await letTimePass(6_000);
      // A person with many accounts takes longer, since each is registered; a busy machine answers late.
      for (let more = 0; more < 20 && (await arrived.count()) === 0; more += 1) await letTimePass(500);
    });
  },

  signIn: async ({ page, school, letTimePass }, provide) => {
    await provide(async (name = school.who, password = samplePassword) => {
      await page.locator('input:not([type=password])').fill(name);
      await page.locator('input[type=password]').fill(password);
      await page.getByText(/^(登入|Login)$/).click();
      await letTimePass(2_500);
    });
  },
});

/** Runs in the page before the app does: the first time it sets the phone up, later a start is an ordinary one. */
function prepare({ stored, phone }: { stored: Record<string, string>; phone: Partial<PhoneSetup> }) {
  if (window !== top) return; // a page inside the app: it has no storage
  const earlier = sessionStorage.getItem('phone');
  if (earlier === null) Object.entries(stored).forEach(([key, value]) => localStorage.setItem(key, value));
  const setup = earlier === null ? phone : { ...(JSON.parse(earlier) as object), launchLink: null, launchPush: null };
  sessionStorage.setItem('phone', JSON.stringify(setup));
}

/** The key-value store before the first start; someone who is signed in has a language and a region too. */
function storedAtFirst(school: School, { member, language, region, stored }: Opening): Record<string, string> {
  return {
    ...((language ?? member) && { zurerAziradLanguage: language ?? 'zh' }),
    ...((region ?? member) && { zurerAziradRegion: region ?? 'hk' }),
    ...(member && { 'secureStore.zurerAziradToken': school.tokenOf(member) }),
    // Already decided, or the first notice list would ask about it.
    ...(member && { '@AsyncStorage:laEnabled': 'false' }),
    ...stored,
  };
}
