import { memberCall, Misunderstanding, refusal, success } from '../core/call';
import { markRead, noticesOf } from '../world/notices';
import { noticeDetail } from '../world/notices/records';

const noSuchNotice = 2;

export const calls = [
  memberCall('/api/app/school/notice/get_info_by_user', 'accessToken notice_id type checksum lang', (asked) => {
    const { world, session, lang, address, field } = asked;
    const { account } = session.holder;
    const notice = noticesOf(world, account).find(({ id }) => id === field('notice_id'));
    if (!['', 'view'].includes(field('type'))) throw new Misunderstanding(`type is "${field('type')}"`);
    if (!notice) return refusal(noSuchNotice);
    if (field('type') === '') markRead(notice, account);
    return success(noticeDetail(world, notice, account, lang, address));
  }),
];
