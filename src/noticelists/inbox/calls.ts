import { type PagedRows, read, type Reader } from '../../api';
import { type Client, getInbox, inboxMessage, type InboxMessage } from '../../shell';

const datedMessage: Reader<InboxMessage> = (value) => {
  if (!read.isRecord(value) || typeof value['send_time'] !== 'string') throw new read.Unreadable();
  return inboxMessage(value);
};

const everyMessage: Reader<PagedRows<InboxMessage>> = read.record({
  total: read.number,
  rows: (value) => (Array.isArray(value) ? value.map(datedMessage) : []),
});

/** The inbox shows all messages or none: one that can't be read makes the response unreadable. */
export const getMessages = (client: Client) => getInbox(client, everyMessage);
