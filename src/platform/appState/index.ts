import { AppState } from 'react-native';
import type { AppLifeCycle, AppStateName } from './types';

export type * from './types';

const known: AppStateName[] = ['active', 'background', 'inactive'];
const named = (state: string | null): AppStateName => known.find((name) => name === state) ?? 'unknown';

export const appLifeCycle: AppLifeCycle = {
  current: () => named(AppState.currentState),
  onChange(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(named(state)));
    return () => subscription.remove();
  },
};
