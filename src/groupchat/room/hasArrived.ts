import { sameId } from '../../lib/sameId';
import { type Client, getChatMessages } from '../../shell';
import { messageReader } from '../messages';
import { pageWindow } from './paging';
import type { UnsureMessage } from './state';

/** Whether the room holds the message by now; null when that couldn't be found out. */
export async function hasArrived(client: Client, topic: string, message: UnsureMessage): Promise<boolean | null> {
  const { msg, payload, known } = message;
  const response = await getChatMessages(client, { topic, ...pageWindow(1) });
  if (!response.ok) return null;
  const read = messageReader([]);
  return response.data.some((record) => {
    const { id, extra } = record;
    if (known.has(String(id)) || record.msg !== msg || !sameId(extra.user_id, client.member.id)) return false;
    const asSent = { ...record, extra: { ...extra, payload: JSON.stringify(payload) } };
    return JSON.stringify(read(record)) === JSON.stringify(read(asSent));
  });
}
