import type { AppHandle } from '../contract';

export async function replyToSibling(_app: AppHandle): Promise<void> {}
