import { datetimeText } from '../../src/lib/dates';
import type { Slice, World } from '.';
import type { Account } from './accounts';
import { noticesOf } from './notices';
import { type Words, words } from './words';

/** A message in the member's inbox that is not about a notice: those follow from the notices themselves. */
export interface MessageSeed {
  /** "IM" from the school, "LR" about a leave request, "AT" about attendance. */
  type: 'IM' | 'LR' | 'AT';
  title: Words;
  text: Words;
  hoursAgo?: number;
}

declare module '.' {
  interface World {
    messages: MessageSeed[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    messages?: MessageSeed[];
  }
}

export const slice: Slice<'messages'> = {
  messages: (situation) => [...(situation.messages ?? baseMessages)],
};

const baseMessages: MessageSeed[] = [
  {
    type: 'AT',
    title: words('到校通知', '到校通知', 'Arrived at school'),
    text: words('你的孩子已平安到校。', '你的孩子已平安到校。', 'Your child has arrived safely.'),
    hoursAgo: 2,
  },
  {
    type: 'IM',
    title: words('明天請帶雨衣', '明天请带雨衣', 'Please bring a raincoat'),
    text: words(
      '明天我們會到花園看雨後的蝸牛。',
      '明天我们会到花园看雨后的蜗牛。',
      'Tomorrow we look for snails in the garden after the rain.',
    ),
    hoursAgo: 20,
  },
  {
    type: 'LR',
    title: words('請假申請已批准', '请假申请已批准', 'Leave request approved'),
    text: words('祝早日康復！', '祝早日康复！', 'Get well soon!'),
    hoursAgo: 70,
  },
];

/** The rows of a member's inbox, the newest first. */
export function inboxOf(world: World, account: Account) {
  const sent = (hoursAgo: number) => datetimeText(new Date(world.now().getTime() - hoursAgo * 3_600_000));
  const own = world.messages.map((message, index) => ({
    id: String(6001 + index),
    send_time: sent(message.hoursAgo ?? 1),
    user: {
      title: message.title.zh,
      msg: message.text.zh,
      data: { type: message.type, user_id: account.id, msg_id: String(6001 + index), notice_id: '' },
    },
  }));
  const aboutNotices = noticesOf(world, account).map((notice) => ({
    id: `n${notice.id}`,
    send_time: sent((notice.daysAgo ?? 0) * 24 + 1),
    user: {
      title: '新通告',
      msg: notice.title.zh,
      data: { type: 'NOTICE', user_id: account.id, msg_id: '', notice_id: notice.id },
    },
  }));
  return [...own, ...aboutNotices].toSorted((one, other) => other.send_time.localeCompare(one.send_time));
}
