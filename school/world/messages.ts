import { datetimeText } from '../../src/lib/dates';
import type { Slice, World } from '.';
import type { Account } from './accounts';
import { noticesOf } from './notices';
import { type Words, words } from './words';

/** A message in the member's inbox. Those that announce a notice follow from the notices themselves. */
export interface MessageSeed {
  /** "IM" from the school, "LR" about a leave request, "AT" about attendance; the app lists none of the last two. */
  type: 'IM' | 'LR' | 'AT' | 'NOTICE_INSTANT' | 'NOTICE_REMINDER';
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
  {
    type: 'NOTICE_REMINDER',
    title: words('請簽署通告', '请签署通告', 'Please sign'),
    text: words('尚有通告未簽署。', '尚有通告未签署。', 'A notice still waits for your signature.'),
    hoursAgo: 24 * 4,
  },
  {
    type: 'IM',
    title: words('親子閱讀書單（低班）', '亲子阅读书单（低班）', 'Books to read together (K2)'),
    text: words(
      '本月書單已上載：https://maple-lane.example/reading。歡迎與孩子一起閱讀！',
      '本月书单已上传：https://maple-lane.example/reading。欢迎与孩子一起阅读！',
      "This month's list is at https://maple-lane.example/reading. Enjoy it with your child!",
    ),
    hoursAgo: 24 * 18 + 3,
  },
  {
    type: 'NOTICE_INSTANT',
    title: words('通告已更新', '通告已更新', 'A notice has changed'),
    text: words('請查看最新內容。', '请查看最新内容。', 'Please read it again.'),
    hoursAgo: 24 * 25,
  },
  {
    type: 'AT',
    title: words('離校通知', '离校通知', 'Left school'),
    text: words('你的孩子已由家人接走。', '你的孩子已由家人接走。', 'Your child has been picked up.'),
    hoursAgo: 24 * 41 + 18,
  },
  {
    type: 'LR',
    title: words('已收到請假申請', '已收到请假申请', 'Leave request received'),
    text: words('班主任會盡快處理。', '班主任会尽快处理。', 'The class teacher will look at it soon.'),
    hoursAgo: 24 * 68,
  },
  {
    type: 'IM',
    title: words('颱風停課安排', '台风停课安排', 'No school during the typhoon'),
    text: words(
      '今天停課，請留在安全的地方。',
      '今天停课，请留在安全的地方。',
      'The school is closed today. Stay safe.',
    ),
    hoursAgo: 24 * 97 + 3,
  },
  {
    type: 'IM',
    title: words('上學年的失物', '上学年的失物', "Last year's lost property"),
    text: words('請到校務處認領。', '请到校务处认领。', 'Please collect it at the office.'),
    hoursAgo: 24 * 370,
  },
];

/** The rows of a member's inbox, the newest first. */
export function inboxOf(world: World, account: Account) {
  const sent = (hoursAgo: number) => datetimeText(new Date(world.openedAt.getTime() - hoursAgo * 3_600_000));
  const own = world.messages.map((message, index) => ({
    id: String(6001 + index),
    send_time: sent(message.hoursAgo ?? 1),
    user: {
      title: message.title.zh,
      msg: message.text.zh,
      data: {
        type: message.type,
        user_id: account.id,
        msg_id: String(6001 + index),
        notice_id: message.type.startsWith('NOTICE') ? (world.notices[0]?.id ?? '') : '',
      },
    },
  }));
  const aboutNotices = noticesOf(world, account).map((notice) => ({
    id: `n${notice.id}`,
    send_time: sent((notice.daysAgo ?? 0) * 24 + 1),
    user: {
      title: `新通告：${notice.title.zh}`,
      msg: notice.title.zh,
      data: { type: 'NOTICE', user_id: account.id, msg_id: '', notice_id: notice.id },
    },
  }));
  // Staff have no child to hear about, and the leave form that such a message opens would be refused them.
  const fitting = own.filter(({ user }) => account.kind === 'STUDENT' || !['AT', 'LR'].includes(user.data.type));
  return [...fitting, ...aboutNotices].toSorted((one, other) => other.send_time.localeCompare(one.send_time));
}
