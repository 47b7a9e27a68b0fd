import type { NavigationState } from '@react-navigation/native';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { createStackNavigator } from '@react-navigation/stack';
import { useMemo, useRef } from 'react';
import { device } from '../platform/device';
import { CommonHeader, RenderOn } from '../ui';
import type { RouteParams } from './contract';
import { navigationOf, stack } from './navigation';
import { screenOf } from './routes/screenOf';
import type { RouteName } from './routes/table';
import { routeNames } from './routes/table';
import { useScreenContext } from './ScreenContext';

const Stack = createStackNavigator();

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/** Routes that come and go without a movement. */
const still = new Set<string>(['PreBlank', 'Blank', 'Router', 'Login', 'MainScreen'] satisfies RouteName[]);

interface RouteProps {
  route: { key: string; name: string; params?: object | undefined };
}

/** Draws a route's screen and hands it what every screen receives. */
function Screen({ route }: RouteProps) {
  const context = useScreenContext();
  const navigation = useMemo(() => navigationOf(route.key, route.name), [route.key, route.name]);
  const ScreenOfRoute = screenOf(route.name as RouteName);
  return <ScreenOfRoute navigation={navigation} screenProps={context} params={(route.params ?? {}) as RouteParams} />;
}

/** A route's header. While another screen covers it there is nothing to see, so it waits for its return. */
function Header({ route }: RouteProps) {
  const context = useScreenContext();
  const navigation = useMemo(() => navigationOf(route.key, route.name), [route.key, route.name]);
  const covered = context.app.state.currentScreen !== route.name;
  return (
    <RenderOn values={[route.params, covered || context]}>
      {() => {
        const options = screenOf(route.name as RouteName).headerOptions(navigation, context);
        return options && <CommonHeader onBack={() => navigation.goBack()} {...options} />;
      }}
    </RenderOn>
  );
}

const header: StackNavigationOptions['header'] = ({ route }) => <Header route={route} />;

function optionsOf({ route }: RouteProps): StackNavigationOptions {
  const { width, height } = device.windowSize();
  const moving = width > height ? 'slide_from_bottom' : 'slide_from_right';
  return { animation: still.has(route.name) ? 'none' : moving };
}

const forEveryRoute: StackNavigationOptions = {
  header,
  headerMode: 'screen',
  gestureEnabled: false,
  // In a browser a card is else as high as its content.
  cardStyle: { flex: 1, backgroundColor: 'transparent' },
  cardOverlayEnabled: false,
  detachPreviousScreen: false,
};

interface NavigatorProps {
  onChange: (before: NavigationState | undefined, after: NavigationState | undefined) => void;
}

/**
 * The one stack of all screens. It is drawn once: screens and headers follow the shared state through `ScreenContext`,
 * so a merge doesn't go through the navigator.
 */
export function Navigator({ onChange }: NavigatorProps) {
  const before = useRef<NavigationState | undefined>(undefined);
  const follow = (after: NavigationState | undefined) => {
    const last = before.current;
    before.current = after;
    onChange(last, after);
  };
  return (
    <NavigationContainer
      ref={stack}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => (before.current = stack.getRootState())}
      onStateChange={follow}
    >
      <Stack.Navigator initialRouteName="Blank" screenOptions={forEveryRoute}>
        {routeNames.map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} options={optionsOf} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
