import { memberCall, page, success } from '../core/call';
import { nameOf } from '../world/roll';
import { schoolName } from '../world/settings';

export const calls = [
  memberCall('/api/app/school/notice/get_user_receipt_list', 'accessToken limit offset checksum', (asked) => {
    const { account } = asked.session.holder;
    const own = [...asked.world.receipts.entries()].filter(
      ([, { member = account.login }]) => member === account.login,
    );
    const rows = own.map(([index, receipt]) => ({
      receipt_no: receipt.no,
      receipt_date: receipt.date,
      account_name: nameOf(account).zh,
      school_name_zh: schoolName.zh,
      total_price: receipt.total.toFixed(2),
      psp_name: receipt.provider ?? 'Credit Card',
      item_total_discount: (receipt.discount ?? 0).toFixed(2),
      file: receipt.withoutFile ? null : `${asked.origin}/receipts/${index}.pdf`,
      item: receipt.items.map(([name, price, qty = 1]) => ({
        name,
        qty,
        price: price.toFixed(2),
        total: (price * qty).toFixed(2),
      })),
    }));
    return success(page(rows, asked));
  }),
];
