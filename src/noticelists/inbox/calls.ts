import { read, type Reader } from '../../api';
import { type Client, getInbox, inboxMessage, type InboxMessage } from '../../shell';

/** One without its time would pass for an old message, and its read mark would hide a new one about the same notice. */
const datedMessage: Reader<InboxMessage> = (value) => {
  const message = inboxMessage(value);
  if (message.send_time === '') throw new read.Unreadable();
  return message;
};

export const getMessages = (client: Client) => getInbox(client, read.paged(datedMessage));
