// The back end never changes a stored message: replies, edits, deletions and read logs are records of their own, which
// each reader folds into the list that it shows.
import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import { readingTime, timeOf } from '../../shell';
import { type Message, messageReader, recipientsOf } from '../messages';
import { type Audience, mayChange, maySee } from './audience';

/** What the records so far come to. All keys are ids as text. */
export interface Folded {
  /** The shown messages, the newest first. */
  dataSource: Message[];
  /** Those that are or were shown: pages overlap. */
  existingMessageIds: ReadonlySet<string>;
  replyMessageIds: ReadonlySet<string>;
  /** Who wrote each loaded message, shown or not. */
  authors: ReadonlyMap<string, Id>;
  /** The edits and deletions of each message, the newest first, whether they count or not. */
  changes: ReadonlyMap<string, readonly Message[]>;
  /** By reply: the quoted text as it was sent. */
  sentQuotes: ReadonlyMap<string, string>;
  /** By member: when they last entered the room. */
  readlogMessages: ReadonlyMap<string, string>;
}

export const nothingFolded: Folded = {
  dataSource: [],
  existingMessageIds: new Set(),
  replyMessageIds: new Set(),
  authors: new Map(),
  changes: new Map(),
  sentQuotes: new Map(),
  readlogMessages: new Map(),
};

type Changes = Pick<Folded, 'authors' | 'changes'>;

/** The newest edit or deletion that counts. A quote's word on its author holds only until the message is loaded. */
function changeOf(status: string, { id, extra }: Message, { authors, changes }: Changes, audience: Audience) {
  const author = authors.get(String(id)) ?? extra.user_id;
  return changes
    .get(String(id))
    ?.find((change) => change.extra.payload.status === status && mayChange(change.extra.user_id, author, audience));
}

/** Of a message or of a quote. */
export const isDeleted = (message: Message, folded: Changes, audience: Audience): boolean =>
  changeOf('delete', message, folded, audience) !== undefined;

function edited(message: Message, folded: Changes, audience: Audience): Message {
  const edit = changeOf('edit', message, folded, audience);
  return edit ? { ...message, msg: edit.msg, nature: 'edited' } : { ...message, nature: 'original' };
}

const quoteOf = ({ extra: { payload } }: Message) => (payload.status === 'reply' ? payload.message : null);

const withQuote = (reply: Message, message: Message): Message => ({
  ...reply,
  extra: { ...reply.extra, payload: { ...reply.extra.payload, message } },
});

export interface Page {
  /** As `get_msg` gives them, the newest first. */
  records: unknown[];
  number: number;
  /** Its new messages go to the newest end; else to the oldest. */
  isRefresh: boolean;
}

/** Folds one page in. `added` are the messages that it has brought, also one that the same page deletes. */
export function foldMessages(before: Folded, page: Page, audience: Audience): { folded: Folded; added: Message[] } {
  const next = {
    existingMessageIds: new Set(before.existingMessageIds),
    replyMessageIds: new Set(before.replyMessageIds),
    authors: new Map(before.authors),
    changes: new Map(before.changes),
    sentQuotes: new Map(before.sentQuotes),
    readlogMessages: new Map(before.readlogMessages),
  };
  const added: Message[] = [];

  function loopProcess(record: Message): void {
    const { status, message } = record.extra.payload;
    if (status === 'readlog') return addReadlog(record);
    if (status === 'edit' || status === 'delete') return void (message && addChange(String(message.id), record));

    const id = String(record.id);
    const quote = quoteOf(record);
    if (quote) next.replyMessageIds.add(String(quote.id));
    if (next.existingMessageIds.has(id) || !maySee(record, audience) || isDeleted(record, next, audience)) return;
    next.existingMessageIds.add(id);
    if (quote) next.sentQuotes.set(id, quote.msg);
    added.push(record);
  }

  function addReadlog(record: Message): void {
    const reader = String(record.extra.user_id);
    // Nobody writes another's.
    const time = sameId(recipientsOf(record)[0], reader) ? readingTime(record.msg, timeOf(record)) : undefined;
    if (time && time > (next.readlogMessages.get(reader) ?? '')) next.readlogMessages.set(reader, time);
  }

  function addChange(id: string, record: Message): void {
    const known = next.changes.get(id) ?? [];
    if (page.isRefresh) next.changes.set(id, [record, ...known.filter((other) => !sameId(other.id, record.id))]);
    else if (!known.some((other) => sameId(other.id, record.id))) next.changes.set(id, [...known, record]);
  }

  /** What the list showed of it may no longer hold: its author is known only now, or edits and deletions have come. */
  const hasChanged = ({ id }: Message): boolean =>
    before.authors.has(String(id)) !== next.authors.has(String(id)) ||
    before.changes.get(String(id)) !== next.changes.get(String(id));

  /** The message, and the one that it quotes, with their newest texts. */
  function settle(message: Message): Message {
    const isNew = !before.existingMessageIds.has(String(message.id));
    const settled = isNew || hasChanged(message) ? edited(message, next, audience) : message;
    const quote = quoteOf(settled);
    if (!quote || !(isNew || hasChanged(quote))) return settled;
    const msg = next.sentQuotes.get(String(settled.id)) ?? quote.msg;
    return withQuote(settled, edited({ ...quote, msg }, next, audience));
  }

  const records = page.records.map(messageReader(audience.userIdsBackup)).flatMap((record, index) => {
    // Nothing reads these three; they belong to the format of a quote.
    return record ? [{ ...record, addOnId: `message_${page.number}_${index}`, token: [], read_status: null }] : [];
  });
  for (const { id, extra } of records) next.authors.set(String(id), extra.user_id);
  (page.isRefresh ? [...records].reverse() : records).forEach(loopProcess);

  const shown = before.dataSource;
  const all = page.isRefresh ? [...[...added].reverse(), ...shown] : [...shown, ...added];
  const dataSource = all.filter((message) => !isDeleted(message, next, audience)).map(settle);
  return { folded: { ...next, dataSource }, added };
}
