import { phone, signals } from '../browserPhone';
import type { AppLifeCycle } from './types';

export type * from './types';

export const appLifeCycle: AppLifeCycle = { current: () => phone.appState, onChange: signals.appState.add };
