import { sameId } from '../../lib/sameId';
import { type Client, getChatMessages } from '../../shell';
import { messageReader } from '../messages';
import type { Outgoing } from './draft';
import { pageWindow } from './paging';

/** The ids of a group's records, as keys. */
export interface KnownRecords {
  has(id: string): boolean;
}

/** Those of a room that no load has filled yet; undefined when the back end can't be asked. */
export async function fetchKnown(client: Client, topic: string): Promise<KnownRecords | undefined> {
  const response = await getChatMessages(client, { topic, ...pageWindow(1) });
  return response.ok ? new Set(response.data.map(({ id }) => String(id))) : undefined;
}

/** Whether the group holds the message by now, beside what was `known` before it was sent. */
export async function hasArrived(
  client: Client,
  topic: string,
  { msg, payload }: Outgoing,
  known: KnownRecords,
): Promise<boolean | undefined> {
  const response = await getChatMessages(client, { topic, ...pageWindow(1) });
  if (!response.ok) return undefined;
  const read = messageReader([]);
  return response.data.some((record) => {
    const { id, extra } = record;
    if (known.has(String(id)) || record.msg !== msg || !sameId(extra.user_id, client.member.id)) return false;
    const asSent = { ...record, extra: { ...extra, payload: JSON.stringify(payload) } };
    return JSON.stringify(read(record)) === JSON.stringify(read(asSent));
  });
}
