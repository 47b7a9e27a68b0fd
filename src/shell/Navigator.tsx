import type { NavigationState } from '@react-navigation/native';
import { DefaultTheme, NavigationContainer, useIsFocused } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { createStackNavigator } from '@react-navigation/stack';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { device } from '../platform/device';
import { CommonHeader } from '../ui/CommonHeader';
import { Coverable } from '../ui/Coverable';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { setTopScreenEvents } from '../ui/layers';
import { RenderOn } from '../ui/RenderOn';
import type { ScreenNavigation } from './contract';
import { stack } from './navigation';
import { ScreenFailure } from './routes/ScreenFailure';
import { screenOf } from './routes/screenOf';
import type { RouteName } from './routes/table';
import { declinesWhileCovered, routeNames } from './routes/table';
import { useScreenContext } from './ScreenContext';
import { stackOptions } from './ScreenStack';

const Stack = createStackNavigator();

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/** Routes that come and go without a movement. */
const still = new Set<string>(['PreBlank', 'Blank', 'Router', 'Login', 'MainScreen'] satisfies RouteName[]);

interface RouteProps {
  route: { key: string; name: string; params?: object | undefined };
}

/** The entries whose screen threw while rendering, by their keys. */
const failed = new Set<string>();

/** An entry's handle, and the way back from it where one is open. */
function useNavigation(route: RouteProps['route']) {
  const [handle] = useState(() => {
    const navigation = stack.navigationOf<object>(route);
    return { navigation, goBack: still.has(route.name) ? undefined : () => navigation.goBack() };
  });
  return handle;
}

/** Renders a route's screen and hands it what every screen receives. */
function ScreenOfRoute({ route, navigation }: RouteProps & { navigation: ScreenNavigation }) {
  const context = useScreenContext(route.name, declinesWhileCovered(route.name));
  const Screen = screenOf(route.name as RouteName);
  return <Screen navigation={navigation} screenProps={context} params={route.params ?? navigation.params} />;
}

/** What stands around a route's screen. A merge leaves it alone. */
function RouteScreen({ route }: RouteProps) {
  const { navigation, goBack } = useNavigation(route);
  const focused = useIsFocused();
  const onError = () => {
    failed.add(route.key);
    navigation.setParams({});
  };
  return (
    <Coverable covered={!focused} style={styles.screen}>
      <ErrorBoundary name={route.name} fallback={<ScreenFailure onBack={goBack} />} onError={onError}>
        <ScreenOfRoute route={route} navigation={navigation} />
      </ErrorBoundary>
    </Coverable>
  );
}

/** Most merges leave a header's options as they were. */
const StableHeader = memo(CommonHeader);

/** A route's header. While another screen covers it there is nothing to see, so it waits for its return. */
function HeaderOfRoute({ route, navigation, goBack }: RouteProps & ReturnType<typeof useNavigation>) {
  const context = useScreenContext(route.name, true);
  const covered = context.app.state.currentScreen !== route.name;
  const render = () => {
    const options = screenOf(route.name as RouteName).headerOptions(navigation, context);
    // The header's own buttons would call a screen that is no longer there.
    if (failed.has(route.key)) return <CommonHeader title={options?.title ?? ''} onBack={goBack} />;
    return options && <StableHeader onBack={navigation.goBack} {...options} />;
  };
  return <RenderOn values={[route.params, covered || context]}>{render}</RenderOn>;
}

function Header({ route }: RouteProps) {
  const { navigation, goBack } = useNavigation(route);
  const focused = useIsFocused();
  return (
    <Coverable covered={!focused}>
      <ErrorBoundary name={`${route.name} header`} fallback={<CommonHeader title="" onBack={goBack} />}>
        <HeaderOfRoute route={route} navigation={navigation} goBack={goBack} />
      </ErrorBoundary>
    </Coverable>
  );
}

const header: StackNavigationOptions['header'] = ({ route }) => <Header route={route} />;

function optionsOf({ route }: RouteProps): StackNavigationOptions {
  const { width, height } = device.windowSize();
  const moving = width > height ? 'slide_from_bottom' : 'slide_from_right';
  return { animation: still.has(route.name) ? 'none' : moving };
}

const forEveryRoute: StackNavigationOptions = { ...stackOptions, header };

/** Android may end the last window only after it has opened the next one, whose container stays. */
const keepNewest = (container: typeof stack.ref.current) => {
  stack.ref.current = container;
  return () => {
    if (stack.ref.current === container) stack.ref.current = null;
  };
};

interface NavigatorProps {
  onChange: (before: NavigationState | undefined, after: NavigationState | undefined) => void;
}

/**
 * The one stack of all screens. It is rendered once: screens and headers follow the shared state through
 * `useScreenContext`, so a merge doesn't go through the navigator.
 */
export function Navigator({ onChange }: NavigatorProps) {
  const before = useRef<NavigationState | undefined>(undefined);
  const onStateChange = (after: NavigationState | undefined) => {
    const last = before.current;
    before.current = after;
    stack.notifyChanged();
    onChange(last, after);
  };
  useEffect(
    () =>
      setTopScreenEvents({
        onClose: (callback) => stack.onClose(stack.entries.at(-1)?.key ?? '', callback),
        onCovered: (callback) => stack.onTopChange(callback),
      }),
    [],
  );
  return (
    <NavigationContainer
      ref={keepNewest}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => (before.current = stack.ref.getRootState())}
      onStateChange={onStateChange}
    >
      <Stack.Navigator initialRouteName="Blank" screenOptions={forEveryRoute}>
        {routeNames.map((name) => (
          <Stack.Screen key={name} name={name} component={RouteScreen} options={optionsOf} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
