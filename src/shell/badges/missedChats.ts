import { isUnanswered } from '../../api';
import { keyValueStore } from '../../platform/keyValueStore';
import { settings } from '../../platform/settings';
import { type Client, clientOf } from '../client';
import type { RootAccess } from '../contract';
import { getChatMessages, getConversations } from '../listCalls';
import { isMeantFor, storeChatPush } from '../notifications/chatStore';
import { isSignedIn, isStaff } from '../records';
import { storedKeys } from '../storedKeys';
import { parseReadLog } from './groupChatBadge';
import { type GroupRecord, isMessage, readRecord, summarise, weekBefore } from './groupSummary';
import { hasGroupChat } from './watchGroupChat';

/**
 * A parent's class messages count from their notification on. This finds those whose notification never came, and keeps
 * them like the others. False when something got no response.
 */
export async function findMissedChats(root: RootAccess): Promise<boolean> {
  const client = clientOf(root);
  const { member } = client;
  if (!isSignedIn(member) || isStaff(member) || !hasGroupChat(member, settings.groupChatBadgeSchools)) return true;

  const groups = await getConversations(client);
  let isWhole = !isUnanswered(groups);
  for (const { topic, type, tag } of groups.ok ? groups.data : []) {
    if (type !== '3' || tag !== 'STUDENT' || !client.isCurrent()) continue;
    const records = await fetchUnread(client, topic);
    isWhole &&= records !== null;
    const missed = (records ?? []).map(({ id, payload }) => ({
      message_id: id,
      user_id: String(member.id),
      topic,
      payload,
    }));
    await storeChatPush(root, ...missed);
  }
  return isWhole;
}

const limit = 100;
const maxPages = 5;

interface ChatRecord extends GroupRecord {
  payload: string;
}

/** What others have written to the member since this phone last showed the group; null without a response. */
async function fetchUnread(client: Client, topic: string): Promise<ChatRecord[] | null> {
  const memberId = String(client.member.id);
  const ownVisit = `${topic}_${memberId}`;
  const getVisits = async () => parseReadLog(await keyValueStore.getItem(storedKeys.chatReadLog).catch(() => null));
  const now = new Date();
  const since = (await getVisits())[ownVisit] ?? weekBefore(now);

  const records: ChatRecord[] = [];
  for (let page = 0; page < maxPages && !records.some(({ time }) => time <= since); page += 1) {
    const response = await getChatMessages(client, { topic, offset: page * limit, limit });
    if (isUnanswered(response)) return null;
    if (!response.ok || response.data.length === 0) break;
    records.push(
      ...response.data.flatMap((message) =>
        readRecord(message).map((record) => ({ ...record, payload: message.extra.payload })),
      ),
    );
  }

  // The room may have been open meanwhile. On a new phone, the group knows when the member last read it.
  const { readTime = '' } = summarise(records, { memberId, storedReadTime: undefined, now });
  const visits = Object.entries({ [ownVisit]: readTime, ...(await getVisits()) });
  // What is for both of two children in one class is read with either.
  const wasRead = ({ time, payload }: ChatRecord) =>
    visits.some(
      ([key, visited]) =>
        key.startsWith(`${topic}_`) && time <= visited && isMeantFor(payload, { id: key.slice(topic.length + 1) }),
    );
  return records.filter(
    (record) =>
      isMessage(record) && record.from !== memberId && isMeantFor(record.payload, client.member) && !wasRead(record),
  );
}
