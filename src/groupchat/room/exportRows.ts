import type { Id } from '../../api';
import { clockOf, dayOf, includesId, type Message, recipientsOf, shownText } from '../messages';
import type { Audience } from './audience';

function recordOf(message: Message, { isStaff, members }: Audience) {
  const { user_name, payload } = message.extra;
  const named = recipientsOf(message);
  const receivers = members.filter(({ user_id }) => named.length === 0 || includesId(named, user_id));
  return {
    ID: message.id,
    Datetime: `${dayOf(message)} ${clockOf(message)}`,
    Type: payload.mediaMode || 'text',
    Status: payload.status ?? 'ordinary',
    Content: shownText(message.msg),
    RepliedID: payload.status === 'reply' ? (payload.message?.id ?? '') : '',
    FilePaths: payload.mediaPaths.join('\n'),
    Sender: user_name,
    ...(isStaff && { Receiver: receivers.map((member) => member.user_name).join(',') }),
  };
}

/** The header and a row for each message; nothing at all without messages. */
export function exportRows(messages: Message[], audience: Audience): Id[][] {
  const records = messages.map((message) => recordOf(message, audience));
  return records[0] ? [Object.keys(records[0]), ...records.map((record) => Object.values(record))] : [];
}
