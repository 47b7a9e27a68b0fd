import { listeners } from '../../lib/listeners';
import type { NativeEventMap, NativeEvents } from './types';

export type * from './types';

const channels: { [Name in keyof NativeEventMap]: ReturnType<typeof listeners<NativeEventMap[Name]>> } = {
  onChatRoomNotificationReceived: listeners(),
  reloadNoticeViews: listeners(),
  onPaymentActivityChanged: listeners(),
  noticeSignResultDidChange: listeners(),
};

export const nativeEvents: NativeEvents = {
  on: (name, listener) => channels[name].add(listener),
  emit: (name, payload) => channels[name].emit(payload),
};
