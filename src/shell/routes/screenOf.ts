import type { ScreenClass } from '../ScreenBase';
import { fetchScreens } from './fetchScreens';
import type { RouteName } from './table';

export type ScreenTable = Partial<Record<RouteName, () => ScreenClass>>;

/** The screens of the start-up are there at once; `loadScreens` brings all others. */
let screens: ScreenTable = {
  PreBlank: () => require('../startup').PreBlank,
  Blank: () => require('../startup').Blank,
  Router: () => require('../startup').Router,
};

/** Start-up does this while it waits for other things, before it opens the first of these screens. */
export async function loadScreens(): Promise<void> {
  screens = { ...screens, ...(await fetchScreens()) };
}

export const screenOf = (name: RouteName): ScreenClass =>
  screens[name]?.() ?? (require('./NotBuiltYet').NotBuiltYet as ScreenClass);
