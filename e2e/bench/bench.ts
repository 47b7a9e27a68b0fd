import { type Browser, type Page } from '@playwright/test';
import { startSchool } from '../../school/server';
import type { Situation, SituationName } from '../../school/world/situations';
import { exposeRootComponent } from '../support/rootComponent';

/** One line of the report. */
export interface Measurement {
  what: string;
  value: number;
  unit: string;
  /** What the value may be at the most; a larger one fails the run. */
  atMost?: number;
}

/** A file of measurements exports one of these as `measure`. */
export type Measure = (bench: Bench) => Promise<Measurement[]>;

/** A page of the app on a processor that is four times slower than this one, with a school of its own. */
export interface OpenedApp {
  page: Page;
  close(): Promise<void>;
}

export interface AppOpening {
  situation?: SituationName | Situation;
  /** The login name of a member who is signed in already. */
  member?: string;
}

export interface Bench {
  /** The folder with the measured builds' sources and results. */
  browser: Browser;
  openApp(opening?: AppOpening): Promise<OpenedApp>;
}

const slowDown = 4;

export async function slowed(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowDown });
}

export function benchIn(browser: Browser): Bench {
  return {
    browser,
    async openApp({ situation, member } = {}) {
      const school = await startSchool(situation === undefined ? {} : { situation });
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        isMobile: true,
        hasTouch: true,
      });
      const page = await context.newPage();
      // The loader that runs these files wraps named functions in a helper, which a page doesn't have.
      await page.addInitScript('globalThis.__name = (named) => named');
      await exposeRootComponent(page);
      if (member !== undefined) {
        await page.addInitScript((token) => {
          localStorage.setItem('zurerAziradLanguage', 'zh');
          localStorage.setItem('zurerAziradRegion', 'hk');
          localStorage.setItem('@AsyncStorage:laEnabled', 'false');
          localStorage.setItem('secureStore.zurerAziradToken', token);
        }, school.tokenOf(member));
      }
      await slowed(page);
      await page.goto(`${school.address}/?frame=no`);
      return {
        page,
        close: async () => {
          await context.close();
          await school.close();
        },
      };
    },
  };
}

export function median(values: number[]): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? NaN;
}
