import { createContext, useContext, useInsertionEffect, useState } from 'react';
import type { App } from './App';
import type { ScreenContext } from './contract';

/** Hands `App` to screens and headers. Merges don't come this way: a new value makes React search the whole tree. */
export const AppContext = createContext<App | null>(null);

/**
 * What a route's screen or header is handed. It is new at each merge, and the caller renders together with `App`; with
 * `onlyWhileCurrent`, only while the route is the current one, becomes it, or ceases to be.
 */
export function useScreenContext(routeName: string, onlyWhileCurrent: boolean): ScreenContext {
  const app = useContext(AppContext);
  if (!app) throw new Error('There is no App around this screen.');
  const [context, setContext] = useState<ScreenContext>({ app });
  // Of all effects only this one runs before the screen's `didMount`, which may merge.
  useInsertionEffect(
    () =>
      app.onMerge(({ currentScreen }) => {
        const current = app.state.currentScreen === routeName || currentScreen === routeName;
        if (current || !onlyWhileCurrent) setContext({ app });
      }),
    [app, routeName, onlyWhileCurrent],
  );
  return context;
}
