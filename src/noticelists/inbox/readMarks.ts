import type { Id } from '../../api';
import { wait } from '../../lib/wait';
import { databases } from '../../platform/database';
import { readMessageKeys } from '../../shell';
import type { InboxRow } from './rows';

/** Messages that were sent up to this moment count as read without having been opened. */
const lastMessageDatetime = '2015-01-01 00:00:00';

const beforeStoring = 1000;

async function run(statement: string, values: string[] = []): Promise<void> {
  const database = await databases.open('tamsa.db');
  await database.run(statement, values);
}

/** The columns have no type, so a number would never equal the text that readers ask for. */
const storeMark = ({ userId, msgId }: InboxRow) => run('INSERT INTO messagereadlog VALUES (?,?)', [userId, msgId]);

/** The keys of the messages that a member has read on this device; none when the table can't be had. */
export async function loadReadMarks(memberId: Id): Promise<Set<string>> {
  await run('CREATE TABLE IF NOT EXISTS messagereadlog (userId,messageId)').catch(() => undefined);
  return readMessageKeys(memberId);
}

/** Stores the mark of an opened message, whatever becomes of the screen meanwhile. */
export async function storeMarkSoon(row: InboxRow): Promise<void> {
  await wait(beforeStoring);
  await storeMark(row).catch(() => undefined);
}

/** Marks the old messages that are unread, one after the other until one can't be stored. Returns the keys it reached. */
export async function markOldMessages(rows: readonly InboxRow[], read: ReadonlySet<string>): Promise<string[]> {
  const keys: string[] = [];
  try {
    for (const row of rows) {
      if (`${row.date} ${row.time}` > lastMessageDatetime || read.has(row.msgId)) continue;
      keys.push(row.msgId);
      await storeMark(row);
    }
  } catch {
    // The next visit tries the others again.
  }
  return keys;
}
