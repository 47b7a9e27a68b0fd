import type { Id } from '../../api';
import type { LanguageCode } from '../../lib/languages';
import { type InboxMessage, messageKey } from '../../shell';
import type { ListFilter } from '../listFilter';
import { filterTexts } from '../texts';
import { kindOf, type MessageKind } from './kinds';
import { langPack } from './texts';

export interface InboxRow {
  id: Id;
  userId: string;
  /** What its read mark records. */
  msgId: string;
  title: string;
  message: string;
  /** "2026-01-31" and "08:15:00". */
  date: string;
  time: string;
  kind: MessageKind;
  /** The kind's label. */
  type: string;
  /** Null unless the message is about a notice. */
  noticeId: string | null;
}

export function inboxRow(sent: InboxMessage, language: LanguageCode): InboxRow {
  const { title, msg, data } = sent.user;
  const kind = kindOf(data.type);
  return {
    id: sent.id,
    userId: String(data.user_id),
    msgId: messageKey(sent),
    title,
    message: msg,
    date: sent.send_time.slice(0, 10),
    time: sent.send_time.slice(11, 19),
    kind,
    type: langPack[language][kind],
    noticeId: kind === 'noticeMessage' ? String(data.notice_id) : null,
  };
}

/** How each of the member's notices stands, by its id. */
export type SignResults = ReadonlyMap<string, string>;

/** The rows to show. A message about a notice is left out once it is known that the member doesn't have that notice. */
export function filterRows(
  rows: readonly InboxRow[],
  notices: SignResults | null,
  { monthPickerValue: month, categoryPickerValue: type, searchKeyWordValue }: ListFilter,
  language: LanguageCode,
): InboxRow[] {
  const { all, allMonth } = filterTexts[language];
  const keyword = searchKeyWordValue.toLowerCase();
  return rows.filter(
    (row) =>
      (row.noticeId === null || !notices || notices.has(row.noticeId)) &&
      (month === allMonth || row.date.includes(month)) &&
      (type === all || row.type === type) &&
      [row.title, row.message].some((text) => text.toLowerCase().includes(keyword)),
  );
}
