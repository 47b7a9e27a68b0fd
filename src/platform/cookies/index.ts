import { type TurboModule, TurboModuleRegistry } from 'react-native';
import type { Cookies } from './types';

export type * from './types';

/** What React Native's requests stand on. Only this call of its own reaches the store that all others use, too. */
interface Networking extends TurboModule {
  clearCookies(done: () => void): void;
}

export const cookies: Cookies = {
  forget: () => TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => undefined),
};
