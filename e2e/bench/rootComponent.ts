/*
 * Reaches into React's internal tree to hand the app's root component to code that runs in the
 * page.
 */
import type { Page } from '@playwright/test';
import type { AppHandle } from '../../src/shell';

interface Fiber {
  stateNode: unknown;
  child: Fiber | null;
}

declare global {
  interface Window {
    rootComponent: AppHandle;
  }
}

/** Puts the app's root component where a measurement can use it: `window.rootComponent`. */
export const findRootComponent = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const container = document.getElementById('root') as unknown as Record<string, Fiber>;
    // React ends this property's name with a random suffix, so it is found by its beginning.
    // Without a match the lookup gives undefined, which ends in the error below.
    const key = Object.keys(container).find((name) => name.startsWith('__reactContainer$')) ?? '';
    let fiber: Fiber | null | undefined = container[key];
    // Goes down first children only and stops at the first instance with a `merge` method.
    while (fiber && !(fiber.stateNode && typeof (fiber.stateNode as AppHandle).merge === 'function'))
      fiber = fiber.child;
    if (!fiber) throw new Error('The page has no root component.');
    window.rootComponent = fiber.stateNode as AppHandle;
  });
