import { dateText } from '../../src/lib/dates';
import { addDays } from '../../src/lib/days';
import type { Situation, Slice, World } from '.';
import type { Order } from './orders';

/** What every family has paid. Amounts are in dollars. */
export interface ReceiptSeed {
  daysAgo: number;
  items: [name: string, price: number, quantity?: number][];
  /** Made from its date and position when absent. */
  no?: string;
  discount?: number;
  provider?: string;
  /** Its PDF has not been made yet. */
  withoutFile?: boolean;
}

export interface Receipt extends ReceiptSeed {
  no: string;
  date: string;
  total: number;
  /** The login name of the one who paid, where not every family did. */
  member?: string;
}

declare module '.' {
  interface World {
    receipts: Receipt[];
  }
  interface Situation {
    /** These in place of the usual ones. */
    receipts?: ReceiptSeed[];
  }
  interface SituationNames {
    receipts: keyof typeof situations;
  }
}

const receiptNo = (date: string, count: number) => `R${date.slice(0, 4)}-${String(count).padStart(4, '0')}`;

export const slice: Slice<'receipts'> = {
  receipts: (situation, world) =>
    (situation.receipts ?? usualReceipts).map((seed, index, all) => {
      const date = addDays(dateText(world.openedAt), -seed.daysAgo);
      const sum = seed.items.reduce((before, [, price, quantity = 1]) => before + price * quantity, 0);
      const no = seed.no ?? receiptNo(date, all.length - index);
      return { ...seed, no, date, total: sum - (seed.discount ?? 0) };
    }),
};

/** A fee that has just been paid heads its family's receipts. */
export function issueReceipt(world: World, { notice, account, amount }: Order, provider?: string): void {
  const date = dateText(world.now());
  world.receipts.unshift({
    no: receiptNo(date, world.receipts.length + 1),
    date,
    daysAgo: 0,
    items: [[`${notice.title.zh} ${notice.title.english}`, amount]],
    total: amount,
    member: account.login,
    ...(provider && { provider }),
  });
}

const usualReceipts: ReceiptSeed[] = [
  { daysAgo: 1, items: [['農場參觀 Farm visit', 120]], withoutFile: true },
  {
    daysAgo: 9,
    items: [
      ['課本 Textbook', 68, 3],
      ['顏色筆 Colour pens (12)', 35],
    ],
    discount: 20,
    provider: 'FPS',
  },
  { daysAgo: 40, items: [['校車 School bus', 850]] },
  {
    daysAgo: 75,
    items: [
      ['冬季校服 Winter uniform', 180, 2],
      ['書包 Book bag', 95],
    ],
    discount: 0.5,
  },
  { daysAgo: 130, items: [['書簿費 BOOK FEE', 1460]], discount: 300, provider: 'FPS' },
  { daysAgo: 374, items: [['茶點費 Snacks', 210, 5]] },
];

/** Each has a book among its items. */
const manyReceipts = (length: number): ReceiptSeed[] =>
  Array.from({ length }, (_, index) => {
    const { items, discount = 0 } = usualReceipts[index % usualReceipts.length]!;
    return { daysAgo: index, items: [[`圖書 Picture book ${index + 1}`, 48], ...items], discount };
  });

export const situations = {
  '20 receipts': { who: 'lokyi', receipts: manyReceipts(20) },
  '1000 receipts': { who: 'lokyi', receipts: manyReceipts(1000) },
} satisfies Record<string, Situation>;
