import type { ScreenClass } from '../ScreenBase';
import type * as Startup from '../startup';
import { fetchScreens } from './fetchScreens';
import type { RouteName } from './table';

export type ScreenTable = { [Name in RouteName]?: () => ScreenClass<Name> };

const startup = (): typeof Startup => require('../startup');

/** The screens of the start-up are there at once; `loadScreens` brings all others. */
let screens: ScreenTable = {
  PreBlank: () => startup().PreBlank,
  Blank: () => startup().Blank,
  Router: () => startup().Router,
};

/** Start-up does this while it waits for other things, before it opens the first of these screens. */
export async function loadScreens(): Promise<void> {
  screens = { ...screens, ...(await fetchScreens()) };
}

/** A route's screen as the navigator knows it, which hands on whatever parameters the route has. */
export const screenOf = (name: RouteName) =>
  (screens[name]?.() ?? require('./NotBuiltYet').NotBuiltYet) as ScreenClass<'Blank'>;
