import type { AlertButton, CommonHeaderProps } from '../ui';
import type { AppOperations } from './operations';
import type { RootState } from './rootState';
import type { RouteName } from './routes/table';
import type { Routes } from './routes/types';
import type { StackNavigation } from './ScreenStack';
import type { LanguagePackOfRoot } from './texts';

/** A screen's handle on the app's stack. Without a name it is any screen's: it opens routes, but knows no parameters. */
export type ScreenNavigation<Name extends RouteName = 'Blank'> = StackNavigation<Routes, Routes[Name]>;

/** The part of `App` that plain functions work with. */
export interface RootAccess {
  /** As it is now: read it anew after each wait. */
  readonly state: Readonly<RootState>;
  /** Changes the shared state and renders; `done` runs when the change is in place. */
  merge(change: Partial<RootState>, done?: () => void): void;
  /** The same, to be awaited. */
  mergeAsync(change: Partial<RootState>): Promise<void>;
  /** Changes the shared state in place, at once and without a render. */
  write(change: Partial<RootState>): void;
}

/** The root component, as screens know it. */
export interface AppHandle extends RootAccess, AppOperations {
  readonly _langPack: LanguagePackOfRoot;
  /** `merge` under React's name, for a screen that treats `App` like any other opener. */
  setState(change: Pick<RootState, 'isRefreshing'>, done?: () => void): void;
  /** An alert that a tap outside doesn't close. */
  _alert(title: string, message: string, buttons: AlertButton[]): void;
}

/** What every screen is handed. */
export interface ScreenContext {
  app: AppHandle;
}

/** A screen's header. Without an `onBack` of its own the back glyph goes back one screen. */
export type HeaderOptions = CommonHeaderProps;
