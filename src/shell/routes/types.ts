import type { Router } from '../startup/Router';
import type { RouteName } from './table';

/** The parameters of a route that takes none. */
export type NoParams = Record<never, never>;

/**
 * Each route's parameter record, by the route's name. A module declares its own in its `routes.ts`. A record is neither
 * copied nor frozen, and may hold a live screen.
 */
export interface Routes {
  PreBlank: NoParams;
  Blank: NoParams;
  Router: { openedBy?: object; fullscreen?: boolean };
}

/**
 * What others may call on a live screen, by the screen's name; modules declare theirs beside their routes. A call is
 * made only when the entry is there: `references.MainScreen?._fetchMemberList()`.
 */
export interface LiveScreens {
  Router: Pick<
    Router,
    'didMount' | '_getAsyncStorage' | '_checkUser' | '_convertToTamsaPlumoToken' | '_convertToZurerAziradToken'
  >;
}

/** The live screens by name. An entry outlasts its screen until the next one of that name replaces it. */
export type ScreenRegistry = Partial<LiveScreens>;

/** A route of the table that no module declares doesn't compile here. */
export type RouteParams<Name extends RouteName> = Routes[Name];
