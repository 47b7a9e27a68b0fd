import type { AppHandle } from '../contract';

export function receiveLink(_app: AppHandle, _url: string): void {}
export function receiveStartLink(_app: AppHandle, _url: string): void {}
export async function handleLink(_app: AppHandle, _link: { url?: string } | null): Promise<void> {}
