import type { ApiResponse } from '../../api';
import { newestOnly } from '../../lib/newestOnly';
import { keyValueStore } from '../../platform/keyValueStore';
import { familyHost } from '../backEnds';
import type { RootAccess } from '../contract';
import type { FamilySession } from '../records';
import { isSignedIn, isStaff } from '../records';
import type { RootState } from '../rootState';
import { storedKeys } from '../storedKeys';
import { chatMessages, conversations, type ChatConversation } from './calls';
import { isReadMark, readRecord, summarise, type GroupRecord, type GroupSummary } from './groupSummary';

const runs = newestOnly();

/**
 * Counts what a member of the staff has yet to read in the class groups, one group after the other. Clearing
 * `getGroupChatBadge` stops the count at its next step; so do a newer count and another member.
 */
export async function countGroupChat(root: RootAccess): Promise<void> {
  const { asyncStorage: member, getGroupChatBadge } = root.state;
  if (!isSignedIn(member) || !isStaff(member) || getGroupChatBadge) return;
  const isNewest = runs.begin();
  const goesOn = () => isNewest() && root.state.getGroupChatBadge && root.state.asyncStorage.id === member.id;

  await root.mergeAsync({ getGroupChatBadge: true });
  // A store that can't be read ends the count; what was shown before stays.
  await countGroups(root, member, goesOn).catch(() => undefined);
  if (isNewest()) root.merge({ getGroupChatBadge: false });
}

type GoesOn = () => boolean;

async function countGroups(root: RootAccess, member: FamilySession, goesOn: GoesOn): Promise<void> {
  const readLog = parseReadLog(await keyValueStore.getItem(storedKeys.chatReadLog));
  const { language } = root.state;
  const host = familyHost(root.state);
  if (!goesOn()) return;

  const answer = await conversations(host, member.access_token, language);
  const topics = isAccepted(answer) ? answer.data.filter(isLedByMember).map(({ topic }) => topic) : [];
  const memberId = String(member.id);
  for (const [index, topic] of topics.entries()) {
    const fetchPage = (page: number) => chatMessages(host, member.access_token, topic, language, page);
    const records = await fetchRecords(fetchPage, memberId, goesOn);
    if (!goesOn()) return;
    const readKey = `${topic}_${memberId}`;
    const group = summarise(records, { memberId, storedReadTime: readLog[readKey], now: new Date() });
    // The first group clears what the count before this one has found.
    const badges = index === 0 ? { ...root.state, lastReadTimes: readLog, unreadMsgCount: {} } : root.state;
    await root.mergeAsync(withGroup(badges, topic, readKey, group));
  }
}

function parseReadLog(text: string | null): Record<string, string> {
  try {
    return { ...(JSON.parse(text ?? '{}') as Record<string, string>) };
  } catch {
    return {};
  }
}

/** The chat calls answer the number 1 itself, and a list, when they mean success. */
const isAccepted = <Row>(answer: ApiResponse<Row[]>): answer is Extract<ApiResponse<Row[]>, { ok: true }> =>
  answer.ok && answer.whole.result === 1 && Array.isArray(answer.data);

const isLedByMember = (group: ChatConversation): boolean =>
  group.type === '3' &&
  [group.is_admin, group.is_grade_master, group.is_class_master, group.is_class_teacher].includes('Y');

const mostPages = 100;

/** Fetches a group's records back to the member's newest read mark. An empty page doesn't mean that no more follow. */
async function fetchRecords(
  fetchPage: (page: number) => ReturnType<typeof chatMessages>,
  memberId: string,
  goesOn: GoesOn,
): Promise<GroupRecord[]> {
  const records: GroupRecord[] = [];
  for (let page = 0; page < mostPages && goesOn(); page += 1) {
    const answer = await fetchPage(page);
    if (!isAccepted(answer)) break;
    const found = answer.data.flatMap(readRecord);
    records.push(...found);
    if (found.some((record) => isReadMark(record, memberId))) break;
  }
  return records;
}

type ChatBadges = Pick<
  RootState,
  'lastMsgTimes' | 'lastMessages' | 'lastReadTimes' | 'groupChatBadgeResult' | 'unreadMsgCount' | 'unreadMsgTotal'
>;

/** The badges with one more group counted. The rest stays as it is: the member may have read another group meanwhile. */
function withGroup(badges: ChatBadges, topic: string, readKey: string, group: GroupSummary): ChatBadges {
  const { lastTime, preview, readTime, unread } = group;
  const marked = badges.groupChatBadgeResult;
  const isNew = readTime !== undefined && lastTime > readTime;
  const unreadMsgCount = { ...badges.unreadMsgCount, [topic]: unread };
  return {
    lastMsgTimes: { ...badges.lastMsgTimes, [topic]: lastTime },
    lastMessages: { ...badges.lastMessages, [topic]: preview },
    lastReadTimes: readTime === undefined ? badges.lastReadTimes : { ...badges.lastReadTimes, [readKey]: readTime },
    groupChatBadgeResult: isNew && !marked.includes(topic) ? [...marked, topic] : marked,
    unreadMsgCount,
    unreadMsgTotal: Object.values(unreadMsgCount).reduce((total, count) => total + count, 0),
  };
}
