// What a stand-in in `natives/` is written with.
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';

export const isIos = Platform.OS === 'ios';

const core = require('expo-modules-core');
const expoModules = new Map<string, object | null>();

/** The base of the classes that an Expo module shares with JavaScript. */
export const SharedObject: new () => { emit(event: string, payload?: unknown): void } = core.SharedObject;

// Stand-ins come first. Other modules keep the mocks of jest-expo, whose functions do nothing.
const { requireOptionalNativeModule: mockOf } = core;
core.requireOptionalNativeModule = (name: string) => (expoModules.has(name) ? expoModules.get(name) : mockOf(name));
core.requireNativeModule = (name: string) => {
  const found = core.requireOptionalNativeModule(name);
  if (!found) throw new Error(`Cannot find native module '${name}': give it a stand-in in phone/natives.`);
  return found;
};

/** Registers what `requireNativeModule(name)` returns. With `only`, the other system's build doesn't have it. */
export function expoModule<Members extends object>(name: string, members: Members, only?: 'ios' | 'android') {
  // Without its name, Expo's older event emitter takes it for one of React Native's modules.
  const named = { __expo_module_name__: name };
  const module: Members & InstanceType<typeof SharedObject> = Object.assign(new core.NativeModule(), named, members);
  expoModules.set(name, only && only !== Platform.OS ? null : module);
  return module;
}

/** The same for `NativeModules` and `TurboModuleRegistry`. */
export function nativeModule<Members extends object>(name: string, members: Members, only?: 'ios' | 'android') {
  const module = { addListener() {}, removeListeners() {}, getConstants: () => ({}), ...members };
  const value = only && only !== Platform.OS ? undefined : module;
  Object.defineProperty(NativeModules, name, { value, configurable: true, enumerable: true });
  return module;
}

/** An event of a `nativeModule`. */
export const emit = (event: string, payload: unknown): void => DeviceEventEmitter.emit(event, payload);

export const granted = { status: 'granted', granted: true, canAskAgain: true, expires: 'never' };
export const denied = { ...granted, status: 'denied', granted: false, canAskAgain: false };

const pending = new Set<Promise<unknown>>();

/** Marks work that takes real time, such as a request: the fake clock waits for it. */
export function inRealTime<Result>(work: Promise<Result>): Promise<Result> {
  const settled: Promise<unknown> = work.catch(() => undefined).then(() => pending.delete(settled));
  pending.add(settled);
  return work;
}

let endWait = (): void => undefined;

/** Resolves when all such work has ended, with what it started in turn. */
export async function nativesIdle(): Promise<void> {
  do {
    await Promise.race([Promise.all(pending), new Promise<void>((resolve) => (endWait = resolve))]);
    await new Promise((resolve) => setImmediate(resolve));
  } while (pending.size > 0);
}

/** Waits no longer for what is under way: it may never end. */
export function abandonNatives(): void {
  pending.clear();
  endWait();
}
