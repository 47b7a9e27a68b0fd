import type { LanguageCode } from '../../lib/languages';
import type { InboxFilter, InboxRow, SignResults } from './rows';
import { langPack } from './texts';

export interface InboxState extends InboxFilter {
  /** This school year's messages, in the school's order. */
  rawData: readonly InboxRow[];
  /** What the list shows of them. */
  dataSource: readonly InboxRow[];
  noticeRawData: SignResults;
  /** The keys of the messages that the member has read. */
  messageReadLog: ReadonlySet<string>;
  /** What the pickers offer. */
  noticeCategories: readonly string[];
  months: readonly string[];
  /** False while the loading indicator shows. */
  loaded: boolean;
  showEmptyText: boolean;
  /** The list's own spinner. */
  isRefreshing: boolean;
  /** While a wheel picker is up, nothing else on the screen takes a touch. */
  pickerModalVisible: boolean;
  /** The instant message that is open; it shows only when it has both. */
  messageTitle: string;
  messageBody: string;
}

export const firstState = (language: LanguageCode): InboxState => ({
  monthPickerValue: langPack[language].allMonth,
  categoryPickerValue: langPack[language].all,
  searchKeyWordValue: '',
  rawData: [],
  dataSource: [],
  noticeRawData: new Map(),
  messageReadLog: new Set(),
  noticeCategories: [],
  months: [],
  loaded: true,
  showEmptyText: false,
  isRefreshing: false,
  pickerModalVisible: false,
  messageTitle: '',
  messageBody: '',
});
