import type { NavigationState, PartialState } from '@react-navigation/native';
import { CommonActions } from '@react-navigation/native';
import { belongsToMember, routeNames } from './routes/table';
import type { Routes } from './routes/types';
import { ScreenStack } from './ScreenStack';

/** The app's one stack. */
export const stack = new ScreenStack<Routes>(routeNames);

/** The returned function says whether the person has opened another screen since. */
export function watchOpenings(): () => boolean {
  const before = new Set(stack.entries.map(({ key }) => key));
  return () => stack.entries.some(({ key }) => !before.has(key));
}

/** The name of the deepest active route of a navigation state. */
export function _getCurrentRouteName(
  state: NavigationState | PartialState<NavigationState> | undefined,
): string | undefined {
  const route = state?.routes.at(state.index ?? -1);
  return route?.state ? _getCurrentRouteName(route.state) : route?.name;
}

/**
 * Puts the sign-in screen directly above the start-up screens and closes all others, so that there is one home screen
 * after the next sign-in. A sign-in screen that stands there already keeps what was typed.
 */
export function returnToSignIn(): void {
  const routes = stack.entries;
  const above = routes.findIndex((route) => route.name === 'Router') + 1;
  const signIn = routes[above]?.name === 'Login' ? routes[above] : { name: 'Login', params: {} };
  stack.dispatch(CommonActions.reset({ index: above, routes: [...routes.slice(0, above), signIn] as never[] }));
}

/** Another member is signed in now: the screens that show the last one's things close, with all above them. */
export function closeMemberScreens(): void {
  stack.popFrom(stack.entries.findIndex((route) => belongsToMember(route.name)));
}
