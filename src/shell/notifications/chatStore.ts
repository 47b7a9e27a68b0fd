import type { AppHandle } from '../contract';
import type { ChatPushData } from '../records';

export async function storeChatPush(_app: AppHandle, _record: ChatPushData): Promise<void> {}
