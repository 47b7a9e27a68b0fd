import type { Page } from '@playwright/test';
import type { AppHandle } from '../../src/shell';

interface Fiber {
  stateNode: Partial<AppHandle> | null;
  child: Fiber | null;
}

declare global {
  interface Window {
    rootComponent: AppHandle;
  }
}

/**
 * Makes the app's root component `window.rootComponent`, in the pages that are loaded from now on. The app offers
 * nothing for this: it is looked up in what React keeps at the page's root element.
 */
export async function exposeRootComponent(page: Page): Promise<void> {
  await page.addInitScript(() => {
    Object.defineProperty(window, 'rootComponent', {
      configurable: true,
      get() {
        const container = Object.entries(document.getElementById('root') ?? {});
        const root = container.find(([key]) => key.startsWith('__reactContainer$'))?.[1] as
          { stateNode: { current: Fiber } } | undefined;
        let fiber = root?.stateNode.current ?? null;
        while (fiber && !fiber.stateNode?.mergeAsync) fiber = fiber.child;
        if (!fiber) throw new Error('There is no app on this page.');
        return fiber.stateNode;
      },
    });
  });
}

/** The name of the route on top of the stack. */
export const currentScreen = (page: Page): Promise<string> =>
  page.evaluate(() => window.rootComponent.state.currentScreen);

/** Opens a route with parameters, as another screen would. */
export const navigate = (page: Page, name: string, params: object): Promise<void> =>
  page.evaluate(
    ([route, record]) => {
      const navigator = window.rootComponent.state.navigator as { navigate(name: string, params: object): void };
      navigator.navigate(route, record);
    },
    [name, params] as const,
  );

/** Switches to another account of the person while a screen is open, as a push for that child does. */
export const switchTo = (page: Page, login: string): Promise<void> =>
  page.evaluate((passport) => {
    const app = window.rootComponent;
    app._globalSwapAccount(app.state.asyncMemberStorage.find((member) => member.passport === passport)!.display_id);
  }, login);
