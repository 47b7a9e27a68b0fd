import { hideAsync } from 'expo-splash-screen';
import type { Splash } from './types';

export type * from './types';

export const splash: Splash = { hide: hideAsync };
