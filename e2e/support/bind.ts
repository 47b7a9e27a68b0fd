import type { Page } from '@playwright/test';
import { password as samplePassword } from '../../school/world/accounts';
import type { BindWizardParams } from '../../src/bind/shape';
import { test as base } from './passwords';

interface BindFlow {
  /** Opens the wizard above whatever is on screen; above the home screen when the app isn't open yet. */
  openWizard(initialView: string, more?: Partial<BindWizardParams>): Promise<void>;
  /** Fills the first step and taps Continue. */
  registerAs(emailPhone: string, password?: string): Promise<void>;
  /** Fills the form for a school account and taps Continue. */
  addAccount(userCode: string, password?: string): Promise<void>;
}

export const field = (page: Page, placeholder: string) => page.getByPlaceholder(placeholder, { exact: true }).last();
export const headerBack = (page: Page) => page.getByRole('banner').last().getByRole('button');
export const errorLine = (page: Page) => page.getByRole('alert');
export const codeField = (page: Page) => page.getByLabel('Verification Code', { exact: true }).last();
/** Those of the step on top. */
export const tiles = (page: Page) => page.locator('[data-testid=family-tile]:not([inert] *)');

export const emailPhoneLabel = 'Email Address / Mobile Phone Number *';

export const test = base.extend<BindFlow>({
  openWizard: async ({ openScreen }, provide) =>
    provide((initialView, more) => openScreen('BindNavigator', { initialView, ...more })),

  registerAs: async ({ page, press }, provide) => {
    await provide(async (emailPhone, password = 'full moon') => {
      await field(page, 'Name of parent *').fill('Ng Chi Fung');
      await field(page, emailPhoneLabel).fill(emailPhone);
      await field(page, 'Password *').fill(password);
      await press('Continue');
    });
  },

  addAccount: async ({ page, press }, provide) => {
    await provide(async (userCode, password = samplePassword) => {
      const entries = { 'Account Code': userCode, 'School Code': 'maple', Password: password };
      for (const [name, text] of Object.entries(entries)) await field(page, name).fill(text);
      await press('Continue');
    });
  },
});

export { busy, lastButton as button } from './locators';
export * from './passwords';

interface LiveStep {
  state: Record<string, unknown>;
  setState(change: object): void;
  _setDate(): void;
  _swapMember(userId: string): Promise<unknown>;
}

interface LiveWizard {
  state: {
    currentScreen: string;
    prevScreen: string;
    navigator: { routeName: string; navigate(name: string, params: object): void };
    references: Record<string, LiveStep>;
  };
}

export const liveWizard = (page: Page) =>
  page.evaluateHandle(() => (window.rootComponent.state.references as Record<string, LiveWizard>)['BindNavigator']!);

/** The wizard's step on top while the wizard shows, else the app's screen on top. */
export const shown = async (page: Page): Promise<string> =>
  page.evaluate(
    (wizard) => {
      const { currentScreen } = window.rootComponent.state;
      return currentScreen === 'BindNavigator' ? wizard.state.currentScreen : currentScreen;
    },
    await liveWizard(page),
  );

/** Whose login is the signed-in member's. */
export const signedIn = (page: Page) => page.evaluate(() => window.rootComponent.state.asyncStorage.acc_passport);
