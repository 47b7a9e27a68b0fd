import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import { timeOf } from '../../shell';
import { dayOf, includesId, type Message, recipientsOf, shownText } from '../messages';
import { bookmarkKey } from '../keys';
import { type Audience, isOwn } from './audience';
import { type Folded, isDeleted } from './foldMessages';

/** One entry of the list. It holds plain values only, so that a row renders again only when its own have changed. */
export interface Row {
  message: Message;
  /** A filter hides its bubble; its day separator stays. */
  isHidden: boolean;
  /** Above the oldest message of a day; faint when the filters leave nothing of that day. */
  separator: 'full' | 'faint' | null;
  mark: 'bookmarked' | 'unread' | null;
  isSelected: boolean;
  isReplied: boolean;
  isQuoteDeleted: boolean;
}

/** What the member has left of the list. */
export interface Filters {
  /** Empty while it is not in force. */
  keyword: string;
  activeUserId: Id | null;
  onlyBookmarks: boolean;
  bookmarkMsg: string[];
}

export interface RowInputs extends Filters {
  folded: Folded;
  audience: Audience;
  topic: string;
  unreadMessageIds: Id[];
  /** What others wrote after this time is marked; empty for no marks. */
  newSince: string;
  selectedId: Id | undefined;
}

export function filterBy(filters: Filters & Pick<RowInputs, 'audience' | 'topic'>) {
  const { audience, topic, keyword, activeUserId, onlyBookmarks, bookmarkMsg } = filters;
  const bookmarks = new Set(bookmarkMsg);
  const isBookmarked = ({ id }: Message) => bookmarks.has(bookmarkKey(audience.memberId, topic, id));
  const passes = (message: Message) =>
    (activeUserId === null || includesId([message.extra.user_id, ...recipientsOf(message)], activeUserId)) &&
    (keyword === '' || shownText(message.msg).includes(keyword)) &&
    (!onlyBookmarks || isBookmarked(message));
  return { isBookmarked, passes };
}

/** The rows, the newest first. A hidden message has one only when it carries a separator. */
export function prepareRows(inputs: RowInputs): Row[] {
  const { folded, audience, newSince } = inputs;
  const { isBookmarked, passes } = filterBy(inputs);
  const isUnread = (message: Message) =>
    includesId(inputs.unreadMessageIds, message.id) ||
    (newSince !== '' && !isOwn(message, audience) && timeOf(message) > newSince);

  const shown = new Set(folded.dataSource.filter(passes));
  const shownDays = new Set([...shown].map(dayOf));
  return folded.dataSource.flatMap((message, index, all): Row[] => {
    const older = all[index + 1];
    const beginsDay = dayOf(message) !== (older ? dayOf(older) : '');
    if (!beginsDay && !shown.has(message)) return [];
    const quote = message.extra.payload.message;
    return [
      {
        message,
        isHidden: !shown.has(message),
        separator: beginsDay ? (shownDays.has(dayOf(message)) ? 'full' : 'faint') : null,
        mark: isBookmarked(message) ? 'bookmarked' : isUnread(message) ? 'unread' : null,
        isSelected: sameId(message.id, inputs.selectedId),
        isReplied: folded.replyMessageIds.has(String(message.id)),
        isQuoteDeleted: quote !== null && isDeleted(quote, folded, audience),
      },
    ];
  });
}
