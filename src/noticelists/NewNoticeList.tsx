import { StyleSheet, View } from 'react-native';
import { type Id, isUnanswered, rowsAfter } from '../api';
import { dateText } from '../lib/dates';
import { sameId } from '../lib/sameId';
import { rnLog } from '../platform/log';
import { nativeEvents } from '../platform/nativeEvents';
import type { HeaderOptions, Operation, ScreenContext, ScreenNavigation } from '../shell';
import { getNotices, pinnedNotices } from '../shell';
import { grey, ListFrame, LoadingPane, monthsOfYear, PickerShield, RenderOn, space } from '../ui';
import { getCategories } from './calls';
import { NoticeRow, type RowTaps } from './components/NoticeRow';
import { SafeguardBar } from './components/SafeguardBar';
import { StatusTabs } from './components/StatusTabs';
import { FilteredList } from './FilteredList';
import { filterNotices, isUnfiltered, tabLabels, tabOfLabel } from './filterNotices';
import { firstState, type NoticeListState } from './listState';
import { markedIn, pinnedFirst, type ShownNotice } from './notices';
import { tellContent, tellReading } from './rowAlerts';
import { createTable, type SafeguardState, SafeguardSwitch } from './safeguard';
import { filterTexts, langPack } from './texts';

const spinnerTime = 750;

/** The school's notices: found by tab, month, category and keyword, and opened from here. */
export class NewNoticeList extends FilteredList<'NewNoticeList', NoticeListState> {
  readonly screenName = 'NewNoticeList';
  readonly glidesToTop = false;

  override state = firstState(this.language);

  private readonly safeguard = new SafeguardSwitch((change) => this.setState(change as SafeguardState));
  private scrollY = 0;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  /** The list may stay open overnight. */
  private get today(): string {
    return dateText(new Date());
  }

  override willMount(): void {
    void createTable();
    this.keep(nativeEvents.on('reloadNoticeViews', () => this._fetchData()));
  }

  override didMount(): void {
    void this.loadPins();
    this._fetchMonths();
    this._fetchData(true);
    void this.safeguard.probe(this.language);
  }

  /** Whoever comes from a payment has not brought them along. */
  private async loadPins(): Promise<void> {
    this.setState({ noticePutTop: this.props.params.noticePutTop ?? (await pinnedNotices()) });
  }

  // The notices

  override refresh(): void {
    this._fetchMonths();
    this._fetchData();
  }

  /** Fetches the list again, for the first time under the loading indicator. Other screens ask a closed list too. */
  _fetchData(isFirst = false): void {
    if (this.closed) return;
    if (this.state.noticeCategories.length === 0) void this._fetchCategories();
    // A reload that overtakes the first load takes over its indicator, or the page would be blank until it ends.
    const showsIndicator = isFirst || !this.state.loaded;
    if (showsIndicator) this.setState({ loaded: false, showEmptyText: false });
    const operation = this.begin('notices');
    this.after(250, () => void this.loadNotices(operation, showsIndicator));
  }

  private async loadNotices({ client, isStale }: Operation, showsIndicator: boolean): Promise<void> {
    if (isStale()) return;
    const response = await getNotices(client);
    if (isStale()) return;
    const rows = rowsAfter(response, [...this.state.rawData]);
    this.setState({ hasFailed: isUnanswered(response) });
    if (rows.length === 0) return this.showNothing();
    const rawData = pinnedFirst(rows, markedIn(this.state.noticePutTop, client.member.id));
    await this.setStateAsync({ rawData, isRefreshing: false });
    this._filterData(showsIndicator);
    // Logging a thousand of them takes a moment, so they are shown first.
    this.after(0, () => rnLog('noticeList', rows));
  }

  /** The notice page has had it signed: its row says so even when the list can't be fetched anew. */
  _noteSigned(noticeId: Id): void {
    if (this.closed) return;
    const change = ({ rawData }: NoticeListState) => ({
      rawData: rawData.map((notice) =>
        sameId(notice.notice_id, noticeId) ? { ...notice, sign_result: 'signed' as const } : notice,
      ),
    });
    this.setState(change, () => this._filterData());
  }

  private showNothing(): void {
    this.setState({ dataSource: [], rawData: [], showEmptyText: true, isRefreshing: false });
    this._hideLoadingMask();
    this._initTouchIDSetting();
  }

  _hideLoadingMask(): void {
    this.setState({ loaded: true });
  }

  _onRefresh(): void {
    this.setState({ isRefreshing: true });
    this._fetchData();
  }

  private readonly pullDown = (): void => {
    this.setState({ isRefreshing: true });
    this.after(spinnerTime, () => {
      this._onRefresh();
      this.after(spinnerTime, () => this.setState({ isRefreshing: false }));
    });
  };

  // Tabs and filters

  /** Shows what the tab and the filters leave of the notices, and counts the tabs. */
  _filterData(showsIndicator = false): void {
    if (this.state.rawData.length === 0) return;
    if (!showsIndicator || !this.state.loaded) return this.applyFilter();
    // The timer lets the indicator reach the screen before the rows are rendered.
    this.setState({ loaded: false }, () => this.after(0, () => this.applyFilter()));
  }

  private applyFilter(): void {
    const { language, today, yearStart } = this;
    const { noticeBookmarkArr, asyncStorage } = this.root;
    const isBookmarked = markedIn(noticeBookmarkArr, asyncStorage.id);
    const filter = (state: NoticeListState) => {
      if (state.rawData.length === 0) return null;
      const found = filterNotices(state.rawData, state, { language, today, yearStart, isBookmarked });
      return { ...found, showEmptyText: found.dataSource.length === 0, loaded: true };
    };
    this.setState(filter, () => {
      if (this.state.rawData.length > 0 && isUnfiltered(this.state, language)) this._initTouchIDSetting();
    });
  }

  private get yearStart(): string {
    return this.root.asyncStorage.school_info.year_start_date;
  }

  async _fetchCategories(): Promise<void> {
    const { client, isStale } = this.begin();
    const response = await getCategories(client);
    if (!response.ok || isStale()) return;
    this.setState({ noticeCategories: [filterTexts[this.language].all, ...response.data.map(({ title }) => title)] });
  }

  _fetchMonths(): void {
    const { allMonth, previousYear } = filterTexts[this.language];
    this.setState({ months: [allMonth, ...monthsOfYear(this.yearStart, this.today), previousYear] });
  }

  /** Takes the tab's label as it is shown. */
  _setSegmentedControlValue(label: string): void {
    this.setState({ segmentedControlValue: tabOfLabel(label, this.language) });
    if (this.scrollY === 0) return this._filterData(true);
    this.list.current?.scrollToTop(false);
    this.filterSoon();
  }

  _onMomentumScrollEnd(offset: number): void {
    this.scrollY = Math.max(Math.trunc(offset), 0);
  }

  // Rows

  _presentNoticeContent(notice: ShownNotice): void {
    // Until the proof has ended, the switch shows a position that may not hold.
    if (this.state.isProofPending) return;
    // A second tap opens nothing, so its row isn't the one to highlight.
    if (this.navigation.isOnTop) this.setState({ noticeId: notice.notice_id });
    this.navigation.navigate('NewNoticeContent', {
      ...this.navigation.params,
      noticeId: String(notice.notice_id),
      title: notice.title,
      publishDate: notice.publish_date,
      endDate: notice.end_date,
      signResult: notice.sign_result,
      laEnabled: this.state.laEnabled ? 'YES' : 'NO',
      callBy: this,
      type: 'sign',
    });
  }

  /** The list is fetched again after a mark was set, for its new order and counts. */
  private markChanged(): void {
    this._onRefresh();
    this.after(spinnerTime, () => this.setState({ isRefreshing: false }));
  }

  private readonly rowTaps: RowTaps = {
    open: (notice) => this._presentNoticeContent(notice),
    tellReading: (notice) => tellReading(notice, this.language),
    tellContent: (notice) => tellContent(notice, this.language),
    toggleBookmark: ({ notice_id }) => {
      this.app._setNoticeBookmarkAsyncStorage(notice_id);
      this.markChanged();
    },
    togglePin: ({ notice_id }) => {
      this.app._setNoticePutTopAsyncStorage(notice_id);
      this.markChanged();
    },
  };

  _renderListItem(notice: ShownNotice) {
    const { asyncStorage, noticeBookmarkArr } = this.root;
    const { noticePutTop, noticeId } = this.state;
    return (
      <NoticeRow
        notice={notice}
        bookmarked={markedIn(noticeBookmarkArr, asyncStorage.id)(notice)}
        pinned={markedIn(noticePutTop, asyncStorage.id)(notice)}
        highlighted={notice.notice_id === noticeId}
        today={this.today}
        language={this.language}
        taps={this.rowTaps}
      />
    );
  }

  // The signature safeguard

  _initTouchIDSetting(): void {
    void this.safeguard.restore(this.app, this.begin().isStale, () => this._onSwitchValueChange(true));
  }

  _onSwitchValueChange(on: boolean): void {
    void this.safeguard.turn(this.root, on);
  }

  // Rendering

  render() {
    const { asyncStorage, noticeBookmarkArr, language, safeScreenWidth, safeScreenHeight } = this.root;
    const shown = [asyncStorage.id, noticeBookmarkArr, language, safeScreenWidth, safeScreenHeight];
    return <RenderOn values={[this.state, this.today, ...shown]}>{() => this._renderView()}</RenderOn>;
  }

  _renderView() {
    const { root, state, language } = this;
    return (
      <View style={styles.page}>
        <StatusTabs
          labels={tabLabels(state.noticeStatusAlert, language)}
          selected={state.segmentedControlValue}
          onSelect={(label) => this._setSegmentedControlValue(label)}
        />
        {this.renderFilterBar(true)}
        <ListFrame
          ref={this.list}
          rows={state.dataSource}
          emptyText={state.showEmptyText && langPack[language].noRecord}
          emptyPicture="notice"
          onRetry={state.hasFailed && state.loaded && (() => this._fetchData(true))}
          paddingTop={space.s}
          paddingBottom={space.s}
          renderRow={(notice) => this._renderListItem(notice)}
          refreshing={state.isRefreshing}
          onRefresh={this.pullDown}
          onScroll={(offset) => this._onMomentumScrollEnd(offset)}
        />
        {state.switchEnabled && (
          <SafeguardBar state={state} language={language} onChange={(on) => this._onSwitchValueChange(on)} />
        )}
        {state.pickerModalVisible && (
          <PickerShield frame={{ top: 0, width: root.safeScreenWidth, height: root.safeScreenHeight }} />
        )}
        {!state.loaded && <LoadingPane />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.fill },
});
