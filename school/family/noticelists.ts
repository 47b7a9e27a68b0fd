import { memberCall, Misunderstanding, page, success } from '../core/call';
import { eventsOf } from '../world/calendar';
import { inboxOf } from '../world/messages';
import { noticesOf } from '../world/notices';
import { categories } from '../world/notices/categories';
import { noticeSummary } from '../world/notices/records';

export const calls = [
  memberCall(
    '/api/app/school/notice/get_list_by_user',
    'accessToken cat status month date search offset limit checksum lang',
    (asked) => {
      const { world, session, lang } = asked;
      const { account } = session.holder;
      const filter = ['cat', 'month', 'date', 'search'].find((name) => asked.field(name) !== '');
      if (filter !== undefined) throw new Misunderstanding(`${filter} is not empty: the app filters by itself`);
      const rows = noticesOf(world, account)
        .map((notice) => noticeSummary(world, notice, account, lang))
        .filter((row) => ['', row.sign_result].includes(asked.field('status')));
      return success(page(rows, asked));
    },
  ),

  memberCall('/api/app/school/notice/get_category', 'accessToken checksum lang', ({ lang }) =>
    success(Object.values(categories).map((title) => ({ title: title[lang] }))),
  ),

  memberCall('/api/app/device/get_list', 'accessToken offset limit checksum', (asked) =>
    success(page(inboxOf(asked.world, asked.session.holder.account), asked)),
  ),

  memberCall('/api/app/school/calendar/get_monthly_list', 'accessToken lang month', ({ world, field, lang }) => {
    const month = field('month');
    if (!/^\d{4}(0[1-9]|1[0-2])$/.test(month)) throw new Misunderstanding(`month is "${month}", not as "202603"`);
    return success(eventsOf(world, month, lang));
  }),
];
