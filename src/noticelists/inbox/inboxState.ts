import type { LanguageCode } from '../../lib/languages';
import type { FilteredListState } from '../FilteredList';
import { unfiltered } from '../listFilter';
import type { InboxRow, SignResults } from './rows';

export interface InboxState extends FilteredListState {
  /** This school year's messages, in the school's order. */
  rawData: readonly InboxRow[];
  /** What the list shows of them. */
  dataSource: readonly InboxRow[];
  /** Null until it is known. */
  noticeRawData: SignResults | null;
  /** The keys of the messages that the member has read. */
  messageReadLog: ReadonlySet<string>;
  /** False while the loading indicator shows. */
  loaded: boolean;
  showEmptyText: boolean;
  /** The list's own spinner. */
  isRefreshing: boolean;
  /** The instant message that is open; it shows only when it has both. */
  messageTitle: string;
  messageBody: string;
}

export const firstState = (language: LanguageCode): InboxState => ({
  ...unfiltered(language),
  rawData: [],
  dataSource: [],
  noticeRawData: null,
  messageReadLog: new Set(),
  noticeCategories: [],
  months: [],
  loaded: true,
  showEmptyText: false,
  isRefreshing: false,
  hasFailed: false,
  pickerModalVisible: false,
  messageTitle: '',
  messageBody: '',
});
