import type { AppHandle } from '../contract';

export async function handleDelivered(_app: AppHandle): Promise<void> {}
