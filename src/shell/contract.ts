import type { AlertButton, CommonHeaderProps } from '../ui';
import type { AppOperations } from './operations';
import type { RootState } from './rootState';
import type { RouteName } from './routes/table';
import type { LanguagePackOfRoot } from './texts';

/** The record a screen was opened with. It is neither copied nor frozen and may hold a live screen. */
export type RouteParams = Record<string, unknown>;

/** One screen's way to the stack. It goes on working when its screen has been closed. */
export interface ScreenNavigation {
  readonly routeName: string;
  /** The entry's own parameters, as they are now. */
  readonly params: RouteParams;
  /** Returns to the route when it is on the stack (merging the parameters), else adds it; unknown names do nothing. */
  navigate(name: RouteName | (string & {}), params?: RouteParams): void;
  /** Always adds an entry. */
  push(name: RouteName, params?: RouteParams): void;
  /** Puts a new entry in the place of the top one. */
  replace(name: RouteName, params?: RouteParams): void;
  /** Removes this screen and all above it. */
  goBack(): void;
  /** Removes so many entries from the top. */
  pop(count: number): void;
  /** Merges into the screen's own parameters and draws its header again. */
  setParams(params: RouteParams): void;
}

/** The part of `App` that plain functions work with. */
export interface RootAccess {
  /** As it is now: read it anew after each wait. */
  readonly state: Readonly<RootState>;
  /** Changes the shared state and redraws; `done` runs when the change is in place. */
  merge(change: Partial<RootState>, done?: () => void): void;
  /** The same, to be awaited. */
  mergeAsync(change: Partial<RootState>): Promise<void>;
  /** Changes the shared state in place, at once and without a redraw. */
  write(change: Partial<RootState>): void;
}

/** The root component, as screens know it. */
export interface AppHandle extends RootAccess, AppOperations {
  readonly _langPack: LanguagePackOfRoot;
  /** An alert that a tap outside doesn't close. */
  _alert(title: string, message: string, buttons: AlertButton[]): void;
}

/** What every screen is handed. */
export interface ScreenContext {
  app: AppHandle;
}

/** A screen's header. Without an `onBack` of its own the back glyph goes back one screen. */
export type HeaderOptions = CommonHeaderProps;
