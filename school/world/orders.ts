import { createHash, randomBytes } from 'node:crypto';
import type { Slice, World } from '.';
import type { Account } from './accounts';
import { type Notice, type Standing, standingOf } from './notices';
import type { Language } from './words';

/** What one family owes for one notice. */
export interface Order {
  no: string;
  notice: Notice;
  account: Account;
  standing: Standing;
  /** In dollars. */
  amount: number;
}

export function orderOf(world: World, no: string): Order | undefined {
  const [noticeId, accountId] = no.split('-');
  const notice = world.notices.find(({ id, fee }) => id === noticeId && fee);
  const account = world.accounts.find(({ id }) => id === accountId);
  if (!notice || !account) return undefined;
  return { no, notice, account, standing: standingOf(notice, account), amount: notice.amount ?? 120 };
}

/** As the payment site has it: the notice may learn of it later. */
export const isPaid = ({ isPaid, payment }: Standing): boolean => isPaid === true || payment === 'SUCCESS';

declare module '.' {
  interface World {
    /** What the passes of this school's orders are made from. */
    orderSecret: string;
  }
}

export const slice: Slice<'orderSecret'> = { orderSecret: () => randomBytes(16).toString('hex') };

/** Opens an order: whoever has signed in on the payment site gets it, some urls hold it from the start. */
export function passFor(world: World, no: string): string {
  return createHash('sha256').update(`${world.orderSecret}${no}`).digest('hex').slice(0, 24);
}

/** The urls by which a notice sends a family to its order. */
export function paymentUrls(world: World, notice: Notice, account: Account, lang: Language, origin: string) {
  const no = `${notice.id}-${account.id}`;
  const pass = `pass=${passFor(world, no)}`;
  const order = `${origin}/payment/orders/${no}?lang=${lang}`;
  return {
    paymentUrl: notice.paidBy === 'order' ? `${order}&${pass}` : order,
    fpsUrl: notice.paidBy === 'FPS app' ? `${origin}/payment/fps/${no}?${pass}` : '',
  };
}
