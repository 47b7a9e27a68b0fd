import type { NoticeDetail } from './records';

/** The state of a notice's fee: "none" to pay, "open", "paid", "void" when it was cancelled, or a state unknown here. */
export type Fee = 'none' | 'open' | 'paid' | 'void' | 'unknown';

export function feeOf({ transaction }: Pick<NoticeDetail, 'transaction'>): Fee {
  const { is_online_payment, status } = transaction;
  if (is_online_payment === 'N') return 'none';
  switch (status) {
    case 'NEW':
      return 'open';
    case 'SUCCESS':
      return 'paid';
    case 'CANCEL':
    case '':
      return 'void';
  }
  return 'unknown';
}
