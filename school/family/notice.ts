import { type AskedBy, memberCall, Misunderstanding, refusal, success } from '../core/call';
import type { Member } from '../world/members';
import { markRead, noticesOf } from '../world/notices';
import { noticeDetail } from '../world/notices/records';
import { sign } from '../world/notices/signing';

const noSuchNotice = 2;

const noticeOf = ({ world, session, field }: AskedBy<Member>) =>
  noticesOf(world, session.holder.account).find(({ id }) => id === field('notice_id'));

/** Notices without questions and those with some are signed at two places. */
const signature = (path: string, form: string | RegExp, hasQuestions: boolean) =>
  memberCall(path, form, (asked) => {
    const notice = noticeOf(asked);
    if (!notice) return refusal(noSuchNotice);
    if (notice.questions.length > 0 !== hasQuestions) {
      throw new Misunderstanding(`"${notice.title.english}" has ${hasQuestions ? 'no' : 'its'} questions`);
    }
    return sign(notice, asked);
  });

export const calls = [
  memberCall('/api/app/school/notice/get_info_by_user', 'accessToken notice_id type checksum lang', (asked) => {
    const { world, session, lang, origin, field } = asked;
    const notice = noticeOf(asked);
    if (!['', 'view'].includes(field('type'))) throw new Misunderstanding(`type is "${field('type')}"`);
    if (!notice) return refusal(noSuchNotice);
    if (field('type') === '') markRead(notice, session.holder.account);
    return success(noticeDetail(world, notice, session.holder.account, lang, origin));
  }),

  signature(
    '/api/app/school/notice/set_read_log',
    'accessToken checksum notice_id password content is_pass_la lang',
    false,
  ),
  signature(
    '/api/app/school/notice/set_reply_and_vote',
    /^accessToken checksum notice_id password content is_pass_la lang( user_answer\[\S+)*$/,
    true,
  ),
];
