import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { AppRegistry } from 'react-native';
import { type School, type SchoolOptions, startSchool } from '../../school/server';
import type { AppHandle, Destination, RouteName, Routes } from '../../src/shell';
import { extra } from '../natives/expo-constants';
import { secrets } from '../natives/expo-secure-store';
import { complain, expectNoComplaints, watchConsole } from './complaints';
import { createDisk, removeDisk } from './disk';
import { nativesIdle } from './native';
import { endTest, eventually, letTimePass } from './time';

/** The file's school and the mounted `App`; both exist once the first test starts. */
export let school: School;
export let app: AppHandle;

interface AppOptions {
  situation?: SchoolOptions['situation'];
  /** False for a new installation. Else the situation's member is signed in, in English. */
  signedIn?: boolean;
  /** What the key-value store holds besides. */
  stored?: Record<string, string>;
}

/** The same ordinary school day as in the browser's flows. */
const schoolDay = new Date('2026-01-14T10:00:00');

/**
 * Call once at the top of a test file. It starts a school and mounts the real `index.ts`; each test then begins on the
 * home screen, or on the sign-in screen. Any warning or error in the console fails a test at its next wait, and so does
 * a request that the school doesn't understand.
 */
export function setUpApp({ situation, signedIn = true, stored = {} }: AppOptions = {}): void {
  beforeAll(async () => {
    createDisk();
    jest.useFakeTimers({ now: schoolDay, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    school = await startSchool({ situation: situation ?? 'parent with two children', complain });
    extra.schoolHost = new URL(school.address).host;
    if (signedIn) await storeSignIn();
    await AsyncStorage.multiSet(Object.entries(stored));

    if (!process.env['PHONE_LOG']) jest.spyOn(console, 'info').mockImplementation(() => undefined);
    watchConsole();

    mount();
    await expectScreen(signedIn ? 'MainScreen' : 'Login');
  });

  afterEach(async () => {
    await endTest();
    if (signedIn && app.state.currentScreen !== 'MainScreen') await open('MainScreen');
    expectNoComplaints();
  });

  afterAll(async () => {
    screen.unmount();
    await nativesIdle();
    jest.useRealTimers();
    await school.close();
    removeDisk();
  });
}

async function storeSignIn(): Promise<void> {
  secrets.set('zurerAziradToken', school.tokenOf(school.who));
  await AsyncStorage.multiSet([
    ['zurerAziradLanguage', 'english'],
    ['zurerAziradRegion', 'hk'],
    // Already decided, or the first notice list would ask about it.
    ['@AsyncStorage:laEnabled', 'false'],
  ]);
}

/** Renders the component that `index.ts` registers, as the native side does for each window of the app. */
export function mount(): void {
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('../../index');
  const App = register.mock.calls.find(([name]) => name === 'TamsaPlumoApp')![1]();
  app = render(createElement(App)).UNSAFE_getByType(App).instance as AppHandle;
}

/** Waits until the route is on top, then for its transition and its first requests. */
export async function expectScreen(route: RouteName): Promise<void> {
  await eventually(() => expect(app.state.currentScreen).toBe(route));
  await letTimePass(1000);
}

/** Opens a route as another screen would. */
export async function open(...destination: Destination<Routes>): Promise<void> {
  act(() => app.state.navigator?.navigate(...destination));
  await expectScreen(destination[0]);
}
