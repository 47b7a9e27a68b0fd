import type { Page } from '@playwright/test';

interface Fiber {
  stateNode: unknown;
  child: Fiber | null;
  sibling: Fiber | null;
}

interface Root {
  _langPack: unknown;
  state: { currentScreen: string; navigator: { navigate(name: string, params: object): void } };
}

/**
 * Opens a route with parameters, as another screen would, once the start-up has ended. The app offers nothing for this:
 * the root component is looked up in what React keeps at the page's root element.
 */
export async function openScreen(page: Page, name: string, params: object): Promise<void> {
  await page.waitForFunction(
    ([route, record]) => {
      const element = document.getElementById('root') as unknown as Record<string, Fiber>;
      const container = Object.keys(element).find((key) => key.startsWith('__reactContainer$'))!;
      const isRoot = (node: unknown): node is Root => typeof node === 'object' && node !== null && '_langPack' in node;
      const waiting: (Fiber | null)[] = [element[container]!];
      while (waiting.length > 0) {
        const fiber = waiting.pop();
        if (!fiber) continue;
        if (isRoot(fiber.stateNode)) {
          const { currentScreen, navigator } = fiber.stateNode.state;
          if (['Blank', 'Router'].includes(currentScreen)) return false;
          navigator.navigate(route, record);
          return true;
        }
        waiting.push(fiber.sibling, fiber.child);
      }
      throw new Error('There is no app on this page.');
    },
    [name, params] as const,
  );
}
