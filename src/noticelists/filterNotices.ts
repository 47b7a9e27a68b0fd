import type { LanguageCode } from '../lib/languages';
import type { NoticeSummary } from '../shell';
import { type ListFilter, unfiltered } from './listFilter';
import { isOver, type ListedNotice, type ShownNotice } from './notices';
import { filterTexts, signResult } from './texts';

/** The tabs above the list, in their order. */
export const tabs = ['all', 'unsign', 'signed', 'expired', 'bookmark'] as const;
const bookmarkTab = tabs.indexOf('bookmark');

export interface NoticeFilter extends ListFilter {
  /** The chosen tab's position. */
  segmentedControlValue: number;
}

/** What the rules need to know besides. */
export interface FilterContext {
  language: LanguageCode;
  /** Dates as "2026-01-31". */
  today: string;
  yearStart: string | undefined;
  isBookmarked: (notice: NoticeSummary) => boolean;
}

/** How many notices there are of each kind, under the chosen month, category and keyword. */
export interface NoticeStatusAlert {
  /** Whether anything has been counted yet. */
  firstInited: boolean;
  all: number;
  signed: number;
  unread: { active: number; expired: number };
  unsigned: { active: number; expired: number };
  bookmarked: number;
}

export const noFilter = (language: LanguageCode): NoticeFilter => ({
  segmentedControlValue: 0,
  ...unfiltered(language),
});

export const isUnfiltered = (filter: NoticeFilter, language: LanguageCode): boolean =>
  Object.entries(noFilter(language)).every(([name, value]) => filter[name as keyof NoticeFilter] === value);

export function checkSegmentedControl(notice: NoticeSummary, tab: number, today: string): boolean {
  const signed = notice.sign_result === 'signed';
  switch (tabs[tab]) {
    case 'unsign':
      return !signed && !isOver(notice, today);
    case 'signed':
      return signed;
    case 'expired':
      return !signed && isOver(notice, today);
    default:
      return true;
  }
}

export function checkMonthPicker(
  { publish_date }: NoticeSummary,
  month: string,
  { language, yearStart }: Pick<FilterContext, 'language' | 'yearStart'>,
): boolean {
  const { allMonth, previousYear } = filterTexts[language];
  if (month === allMonth) return true;
  if (month !== previousYear) return publish_date.includes(month);
  return yearStart !== undefined && publish_date !== '' && publish_date < yearStart;
}

export const checkCategoryPicker = ({ cat_name }: NoticeSummary, category: string, language: LanguageCode): boolean =>
  category === filterTexts[language].all || cat_name === category;

export const checkSearchKeyWord = ({ title }: NoticeSummary, keyword: string): boolean =>
  title.toLowerCase().includes(keyword.toLowerCase());

/**
 * Picks and numbers the notices to show, and counts what the tabs say. The numbers of bookmarked notices are their
 * places among all notices of the chosen month, category and keyword.
 */
export function filterNotices(notices: readonly ListedNotice[], filter: NoticeFilter, context: FilterContext) {
  const { segmentedControlValue: tab, monthPickerValue, categoryPickerValue, searchKeyWordValue } = filter;
  const counted = notices.filter(
    (notice) =>
      checkMonthPicker(notice, monthPickerValue, context) &&
      checkCategoryPicker(notice, categoryPickerValue, context.language) &&
      checkSearchKeyWord(notice, searchKeyWordValue),
  );
  const numbered = counted
    .filter((notice) => checkSegmentedControl(notice, tab, context.today))
    .map((notice, index): ShownNotice => ({ ...notice, sort: index + 1 }));
  return {
    dataSource: tab === bookmarkTab ? numbered.filter(context.isBookmarked) : numbered,
    noticeStatusAlert: countNotices(counted, context),
  };
}

function countNotices(
  notices: readonly ListedNotice[],
  { today, isBookmarked }: Pick<FilterContext, 'today' | 'isBookmarked'>,
): NoticeStatusAlert {
  const how = (results: string[], over: boolean) =>
    notices.filter((notice) => results.includes(notice.sign_result) && isOver(notice, today) === over).length;
  return {
    firstInited: true,
    all: notices.length,
    signed: notices.filter(({ sign_result }) => sign_result === 'signed').length,
    unread: { active: how(['unread'], false), expired: how(['unread'], true) },
    unsigned: { active: how(['unsign'], false), expired: how(['unsign', 'expiry'], true) },
    bookmarked: notices.filter(isBookmarked).length,
  };
}

export const nothingCounted: NoticeStatusAlert = {
  firstInited: false,
  all: 0,
  signed: 0,
  unread: { active: 0, expired: 0 },
  unsigned: { active: 0, expired: 0 },
  bookmarked: 0,
};

/** "Unsigned(3)"; the bare names until something has been counted. */
export function tabLabels(counts: NoticeStatusAlert, language: LanguageCode): string[] {
  const { all, signed, unread, unsigned, bookmarked, firstInited } = counts;
  const numbers = {
    all,
    unsign: unread.active + unsigned.active,
    signed,
    expired: unread.expired + unsigned.expired,
    bookmark: bookmarked,
  };
  return tabs.map((tab) => signResult[language][tab] + (firstInited ? `(${numbers[tab]})` : ''));
}

/** The position of the tab with this label, with or without its count. */
export const tabOfLabel = (label: string, language: LanguageCode): number =>
  tabs.findIndex((tab) => signResult[language][tab] === label.split('(')[0]);
