import { memberCall, page, refusal, success } from '../core/call';
import { conversationsOf, messagesIn } from '../world/chats';

const notInTheGroup = 0;
const nothingMore = 0;

export const calls = [
  memberCall('/api/app/school/instant_message/get_list', 'accessToken lang checksum', ({ session, lang }) =>
    success(conversationsOf(session.holder.account, lang)),
  ),

  memberCall('/api/app/school/instant_message/get_msg', 'accessToken topic lang offset limit checksum', (asked) => {
    const { world, session, lang, field } = asked;
    const mine = conversationsOf(session.holder.account, lang).some(({ topic }) => topic === field('topic'));
    if (!mine) return refusal(notInTheGroup);
    const { rows } = page(messagesIn(world, field('topic')), asked);
    return rows.length || field('offset') === '0' ? success(rows) : refusal(nothingMore);
  }),
];
