import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateText } from '../lib/dates';
import { rnLog } from '../platform/log';
import { nativeEvents } from '../platform/nativeEvents';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../shell';
import { familyHost, ScreenBase } from '../shell';
import {
  FilterBar,
  FilterButton,
  grey,
  KeywordField,
  ListFrame,
  type ListFrameHandle,
  monthsOfYear,
  PickerShield,
  RenderOn,
  showWheelPicker,
  space,
  Spinner,
} from '../ui';
import { noticeCategories, noticeList } from './calls';
import { NoticeRow, type RowTaps } from './components/NoticeRow';
import { SafeguardBar } from './components/SafeguardBar';
import { StatusTabs } from './components/StatusTabs';
import { filterNotices, isUnfiltered, tabLabels } from './filterNotices';
import { firstState, type NoticeListState } from './listState';
import { markedIn, pinnedFirst, type ShownNotice } from './notices';
import { tellContent, tellReading } from './rowAlerts';
import { createTable, nameBiometry, readSafeguard, type SafeguardState, turnSafeguard } from './safeguard';
import { langPack } from './texts';

/** How long the wheel or the keyboard takes to go before the list changes. */
const beforeFiltering = 600;
const spinnerTime = 750;

const keyOf = ({ notice_id }: ShownNotice) => String(notice_id);
const kindOf = ({ sign_result }: ShownNotice) => (sign_result === 'signed' ? 'ticket' : 'card');

/** The school's notices: found by tab, month, category and keyword, and opened from here. */
export class NewNoticeList extends ScreenBase<'NewNoticeList', NoticeListState> {
  readonly screenName = 'NewNoticeList';

  override state = firstState(this.language);

  private readonly today = dateText(new Date());
  private readonly accessToken = this.root.asyncStorage.access_token;
  private readonly list = createRef<ListFrameHandle>();
  private scrollY = 0;
  private hidePicker: () => void = () => undefined;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { language, references } = app.state;
    return { title: langPack[language].title, onBack: () => references.NewNoticeList?._handleBackPress() };
  }

  override willMount(): void {
    void createTable();
    this.keep(nativeEvents.on('reloadNoticeViews', () => this._fetchData()));
  }

  override didMount(): void {
    this.setState({ noticePutTop: this.props.params.noticePutTop ?? [] });
    void this._fetchCategories();
    this._fetchMonths();
    this._fetchData(true);
    void nameBiometry(this.root, this.showSafeguard);
  }

  override willUnmount(): void {
    this.hidePicker();
  }

  override _handleBackPress(): boolean {
    this.hidePicker();
    return super._handleBackPress();
  }

  // The notices

  /** Fetches the list again, for the first time under the loading indicator. Other screens ask a closed list too. */
  _fetchData(showsIndicator = false): void {
    if (this.closed) return;
    this.setState({ loaded: !showsIndicator, showEmptyText: false });
    this.after(250, () => void this.receiveNotices());
  }

  private async receiveNotices(): Promise<void> {
    const answer = await noticeList(familyHost(this.root), this.accessToken, this.language);
    if (this.closed) return;
    const rows = answer.ok && Array.isArray(answer.data?.rows) ? answer.data.rows : [];
    if (rows.length === 0) return this.showNothing();
    this.setState(({ noticePutTop }) => ({
      rawData: pinnedFirst(rows, markedIn(noticePutTop, this.root.asyncStorage.id)),
      isRefreshing: false,
    }));
    this._filterData();
    // A thousand of them take a moment to write down: they are shown first.
    this.after(0, () => rnLog('noticeList', rows));
  }

  private showNothing(): void {
    this.setState({ dataSource: [], rawData: [], loaded: true, showEmptyText: true, isRefreshing: false });
    this._initTouchIDSetting();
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
  _filterData(): void {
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

  private get yearStart(): string | undefined {
    return this.root.asyncStorage.school_info?.year_start_date;
  }

  async _fetchCategories(): Promise<void> {
    const answer = await noticeCategories(familyHost(this.root), this.accessToken, this.language);
    if (!answer.ok || !Array.isArray(answer.data)) return;
    this.setState({ noticeCategories: [langPack[this.language].all, ...answer.data.map(({ title }) => title)] });
  }

  _fetchMonths(): void {
    const { allMonth, previousYear } = langPack[this.language];
    this.setState({ months: [allMonth, ...monthsOfYear(this.yearStart, this.today), previousYear] });
  }

  _setSegmentedControlValue(segmentedControlValue: number): void {
    this.setState({ segmentedControlValue });
    if (this.scrollY === 0) return this._filterData();
    this.list.current?.scrollToTop(false);
    this.filterSoon();
  }

  private filterSoon(): void {
    this.after(beforeFiltering, () => this._filterData());
  }

  _presentPicker(kind: 'month' | 'category'): void {
    const [choice, options] =
      kind === 'month'
        ? (['monthPickerValue', this.state.months] as const)
        : (['categoryPickerValue', this.state.noticeCategories] as const);
    this.list.current?.scrollToTop(false);
    if (options.length === 0) return;
    const { confirm, cancel } = langPack[this.language];
    const release = () => this.setState({ pickerModalVisible: false });
    const onConfirm = (chosen: string) => {
      this.setState((state) => ({ ...state, pickerModalVisible: false, [choice]: chosen }));
      this.filterSoon();
    };
    this.setState({ pickerModalVisible: true });
    const selectedIndex = options.indexOf(this.state[choice]);
    this.hidePicker = showWheelPicker({ options, selectedIndex, confirm, cancel, onConfirm, onCancel: release });
  }

  _setSearchKeyWordValue(searchKeyWordValue: string): void {
    this.setState({ searchKeyWordValue });
  }

  // Rows

  _presentNoticeContent(notice: ShownNotice): void {
    this.setState({ noticeId: notice.notice_id });
    this.navigation.navigate('NewNoticeContent', {
      ...this.navigation.params,
      noticeId: String(notice.notice_id),
      title: notice.title,
      publishDate: notice.publish_date,
      endDate: notice.end_date ?? '',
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

  private readonly showSafeguard = (change: Partial<SafeguardState>): void =>
    this.setState(change as Pick<SafeguardState, keyof SafeguardState>);

  _initTouchIDSetting(): void {
    void readSafeguard(this.root, this.showSafeguard, () => this._onSwitchValueChange(true));
  }

  _onSwitchValueChange(on: boolean): void {
    void turnSafeguard(this.root, on, this.showSafeguard);
  }

  // Drawing

  render() {
    const { asyncStorage, noticeBookmarkArr, language, safeScreenWidth, safeScreenHeight } = this.root;
    const shown = [asyncStorage.id, noticeBookmarkArr, language, safeScreenWidth, safeScreenHeight];
    return <RenderOn values={[this.state, ...shown]}>{() => this.renderPage()}</RenderOn>;
  }

  private renderPage() {
    const { root, state, language } = this;
    return (
      <View style={styles.page}>
        <StatusTabs
          labels={tabLabels(state.noticeStatusAlert, language)}
          selected={state.segmentedControlValue}
          onSelect={(tab) => this._setSegmentedControlValue(tab)}
        />
        <FilterBar joined>
          <FilterButton label={state.monthPickerValue} onPress={() => this._presentPicker('month')} />
          <FilterButton label={state.categoryPickerValue} onPress={() => this._presentPicker('category')} />
          <KeywordField
            value={state.searchKeyWordValue}
            onChangeText={(keyword) => this._setSearchKeyWordValue(keyword)}
            onFocus={() => this.list.current?.scrollToTop()}
            onBlur={() => this.filterSoon()}
          />
        </FilterBar>
        <ListFrame
          ref={this.list}
          rows={state.dataSource}
          keyOf={keyOf}
          kindOf={kindOf}
          emptyText={state.showEmptyText && langPack[language].noRecord}
          paddingTop={space.s}
          paddingBottom={space.s}
          renderRow={(notice) => this._renderListItem(notice)}
          refreshing={state.isRefreshing}
          onRefresh={this.pullDown}
          onScroll={(offset) => (this.scrollY = Math.max(Math.trunc(offset), 0))}
        />
        {state.switchEnabled && (
          <SafeguardBar state={state} language={language} onChange={(on) => this._onSwitchValueChange(on)} />
        )}
        {state.pickerModalVisible && (
          <PickerShield frame={{ top: 0, width: root.safeScreenWidth, height: root.safeScreenHeight }} />
        )}
        {!state.loaded && (
          <View style={styles.loading}>
            <Spinner color="#000" />
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.line },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
