import type { Id } from '../api';
import type { LanguageCode } from '../lib/languages';
import type { FilteredListState } from './FilteredList';
import { type NoticeFilter, type NoticeStatusAlert, noFilter, nothingCounted } from './filterNotices';
import type { ListedNotice, ShownNotice } from './notices';
import type { SafeguardState } from './safeguard';

/** The state of the notice list. */
export interface NoticeListState extends NoticeFilter, FilteredListState, SafeguardState {
  /** The pinned notices, as "notice id@member id". */
  noticePutTop: readonly string[];
  /** What the school sent, the pinned notices first. */
  rawData: readonly ListedNotice[];
  /** What the list shows of it. */
  dataSource: readonly ShownNotice[];
  noticeStatusAlert: NoticeStatusAlert;
  /** False while the loading indicator shows. */
  loaded: boolean;
  showEmptyText: boolean;
  /** The list's own spinner. */
  isRefreshing: boolean;
  /** The notice that was opened last. */
  noticeId: Id | null;
}

export const firstState = (language: LanguageCode): NoticeListState => ({
  ...noFilter(language),
  noticePutTop: [],
  rawData: [],
  dataSource: [],
  noticeStatusAlert: nothingCounted,
  noticeCategories: [],
  months: [],
  loaded: true,
  showEmptyText: false,
  isRefreshing: false,
  hasFailed: false,
  pickerModalVisible: false,
  noticeId: null,
  laEnabled: false,
  switchEnabled: true,
  laType: '',
  isProofPending: false,
});
