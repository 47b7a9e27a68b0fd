import type { NavigationState, PartialState } from '@react-navigation/native';
import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import type { RouteParams, ScreenNavigation } from './contract';
import type { RouteName } from './routes/table';
import { isRoute } from './routes/table';

/** The app's one stack. */
export const stack = createNavigationContainerRef();

const entries = () => (stack.isReady() ? stack.getRootState()?.routes : undefined) ?? [];

export const isOnStack = (name: RouteName): boolean => entries().some((route) => route.name === name);

/** The way to the stack for the screen of one entry; it outlives the screen. */
export function navigationOf(key: string, routeName: string): ScreenNavigation {
  let lastParams: RouteParams = {};
  const dispatch = (action: Parameters<typeof stack.dispatch>[0]) => {
    if (stack.isReady()) stack.dispatch(action);
  };
  return {
    routeName,
    get params() {
      const entry = entries().find((route) => route.key === key);
      if (entry) lastParams = (entry.params ?? {}) as RouteParams;
      return lastParams;
    },
    navigate(name, params) {
      if (isRoute(name)) dispatch(CommonActions.navigate(name, params, { merge: true, pop: true }));
    },
    push: (name, params) => dispatch(StackActions.push(name, params)),
    replace: (name, params) => dispatch(StackActions.replace(name, params)),
    goBack() {
      const index = entries().findIndex((route) => route.key === key);
      if (index > 0) dispatch(StackActions.pop(entries().length - index));
    },
    pop: (count) => dispatch(StackActions.pop(count)),
    setParams: (params) => dispatch({ ...CommonActions.setParams(params), source: key }),
  };
}

/** The name of the deepest active route of a navigation state. */
export function currentRouteName(
  state: NavigationState | PartialState<NavigationState> | undefined,
): string | undefined {
  const route = state?.routes.at(state.index ?? -1);
  return route?.state ? currentRouteName(route.state) : route?.name;
}

/**
 * Puts the sign-in screen directly above the start-up screens and closes all others, so that there is one home screen
 * after the next sign-in. A sign-in screen that stands there already keeps what was typed.
 */
export function returnToSignIn(): void {
  const routes = entries();
  const above = routes.findIndex((route) => route.name === 'Router') + 1;
  const signIn = routes[above]?.name === 'Login' ? routes[above] : { name: 'Login', params: {} };
  stack.dispatch(CommonActions.reset({ index: above, routes: [...routes.slice(0, above), signIn] as never[] }));
}
