import { system } from '../../platform/system';
import type { RootAccess } from '../contract';
import { startupStages } from '../rootState';
import { stage } from '../startup/stages';

let listeners: (() => void)[] = [];

/** Begins the first stage of start-up. A start that runs again replaces the listeners of the one before. */
export async function beginSetUp(root: RootAccess): Promise<void> {
  listeners.forEach((end) => end());
  listeners = [];
  await root.mergeAsync({ startupDisplay: true, startupTotal: startupStages[system.os] });
  await stage(root, 'initNotification');
}

/** Keeps listeners for as long as the app lives. */
export function listen(...started: (() => void)[]): void {
  listeners.push(...started);
}
