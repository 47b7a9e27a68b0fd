import type { AppHandle } from '../contract';
import type { AppStateName } from '../../platform/appState';

export async function appStateChanged(_app: AppHandle, _state: AppStateName): Promise<void> {}
