import type { GoogleMessage } from '../../platform/push';

/** A push, whichever way it came. */
export interface ReceivedPush {
  title: string;
  body: string;
  /** All that the sender wrote; on iOS it may hold the `aps` record too. */
  data: Record<string, unknown>;
  /** The person has tapped it, and wants to see what it announces. */
  isTapped?: boolean;
}

const given = (value: unknown): boolean => value !== undefined && value !== null && value !== '';
const text = (value: unknown): string => (given(value) ? String(value) : '');

/** An alert is a record of title and body, or a bare text, which gets `titleOfText` as its title. */
export function fromApple(alert: unknown, data: ReceivedPush['data'] | undefined, titleOfText: string): ReceivedPush {
  const { title, body } =
    typeof alert === 'string' ? { title: titleOfText, body: alert } : (Object(alert) as Record<string, unknown>);
  return { title: text(title), body: text(body), data: data ?? {} };
}

export const alertIn = (data: ReceivedPush['data'] | undefined): unknown =>
  (data?.['aps'] as { alert?: unknown } | undefined)?.alert;

export const fromGoogle = ({ notification, data }: GoogleMessage): ReceivedPush => ({
  title: text(notification?.title),
  body: text(notification?.body),
  data: data ?? {},
});

/** Neither a word nor any data: nothing to tell anybody. */
export const isEmpty = ({ title, body, data }: ReceivedPush): boolean =>
  !title && !body && Object.keys(data).every((name) => name === 'aps');

export type PushKind = 'notice' | 'chat' | 'plain';

export function kindOf(data: ReceivedPush['data']): PushKind {
  if (given(data['notice_id']) && given(data['user_id'])) return 'notice';
  return given(data['message_id']) && given(data['payload']) ? 'chat' : 'plain';
}
