import type { ScreenClass } from '../ScreenBase';
import type * as Startup from '../startup';
import { fetchScreens } from './fetchScreens';
import type { RouteName } from './table';

type Screens<Names extends RouteName> = { [Name in Names]: () => ScreenClass<Name> };
type StartupRoute = 'PreBlank' | 'Blank' | 'Router';

/** The screens of all routes but the start-up's: a route without one doesn't compile. */
export type ScreenTable = Screens<Exclude<RouteName, StartupRoute>>;

const startup = (): typeof Startup => require('../startup');

/** The screens of the start-up are there at once; `loadScreens` brings all others. */
let screens: Screens<StartupRoute> & Partial<ScreenTable> = {
  PreBlank: () => startup().PreBlank,
  Blank: () => startup().Blank,
  Router: () => startup().Router,
};

/** Start-up awaits this before it opens `Router`. Until then nobody is signed in, so no push or link opens a screen. */
export async function loadScreens(): Promise<void> {
  screens = { ...screens, ...(await fetchScreens()) };
}

/** A route's screen as the navigator knows it, which hands on whatever parameters the route has. */
export function screenOf(name: RouteName): ScreenClass<'Blank'> {
  const screen = screens[name];
  if (!screen) throw new Error(`${name} was opened before the screens were loaded`);
  return screen() as ScreenClass<'Blank'>;
}
