import { memberCall, page, refusal, success } from '../core/call';
import { conversationsOf, messagesIn } from '../world/chats';

const notInTheGroup = 0;

export const calls = [
  memberCall('/api/app/school/instant_message/get_list', 'accessToken lang checksum', ({ session, lang }) =>
    success(conversationsOf(session.holder.account, lang)),
  ),

  memberCall('/api/app/school/instant_message/get_msg', 'accessToken topic lang offset limit checksum', (asked) => {
    const { world, session, lang, field } = asked;
    const mine = conversationsOf(session.holder.account, lang).some(({ topic }) => topic === field('topic'));
    return mine ? success(page(messagesIn(world, field('topic')), asked).rows) : refusal(notInTheGroup);
  }),
];
