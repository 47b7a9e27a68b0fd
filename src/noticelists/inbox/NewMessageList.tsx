import { StyleSheet, View } from 'react-native';
import { isUnanswered } from '../../api';
import { dateText } from '../../lib/dates';
import { nativeEvents } from '../../platform/nativeEvents';
import { photoPicker } from '../../platform/photoPicker';
import type { HeaderOptions, Operation, ScreenContext, ScreenNavigation } from '../../shell';
import { getNotices, isListedMessage } from '../../shell';
import { barHeights, grey, ListFrame, LoadingPane, monthsOfYear, PickerShield, RenderOn, showMessage } from '../../ui';
import { FilteredList } from '../FilteredList';
import { filterTexts, langPackExt } from '../texts';
import { getMessages } from './calls';
import { firstState, type InboxState } from './inboxState';
import { InstantMessage } from './InstantMessage';
import { kinds, type MessageKind } from './kinds';
import { MessageRow, rowGap } from './MessageRow';
import { openMessage } from './openMessage';
import { loadReadMarks, markOldMessages, storeMarkSoon } from './readMarks';
import { filterRows, type InboxRow, inboxRow } from './rows';
import { langPack } from './texts';

const beforeRequest = 250;
const spinnerTime = 750;

/** What the school has sent to the member in this school year: found by month, kind and keyword, and opened from here. */
export class NewMessageList extends FilteredList<'NewMessageList', InboxState> {
  readonly screenName = 'NewMessageList';
  readonly glidesToTop = true;

  override state = firstState(this.language);

  private readonly member = this.root.asyncStorage;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  /** The list may stay open overnight. */
  private get today(): string {
    return dateText(new Date());
  }

  override willMount(): void {
    this.keep(nativeEvents.on('noticeSignResultDidChange', () => void this._fetchData(true)));
    void loadReadMarks(this.member.id).then((keys) => this.addReadKeys(keys));
  }

  override didMount(): void {
    this.app._newResetBadgeNumber();
    this._fetchCategories();
    this._fetchMonths();
    void this._fetchData(true);
  }

  // The messages

  /** Fetches the notices, then the messages. Other screens ask a closed inbox too. */
  async _fetchData(showsLoading = false): Promise<void> {
    if (this.closed) return;
    if (showsLoading) this.setState({ loaded: false });
    const operation = this.begin('messages');
    const notices = await getNotices(operation.client);
    if (operation.isStale()) return;
    if (notices.ok) {
      const results = notices.data.rows.map(({ notice_id, sign_result }) => [String(notice_id), sign_result] as const);
      this.setState({ noticeRawData: new Map(results) });
    }
    this.setState({ loaded: !showsLoading, showEmptyText: false });
    this.after(beforeRequest, () => void this._fetchMessageListData(operation, showsLoading));
  }

  async _fetchMessageListData({ client, isStale }: Operation, showsLoading: boolean): Promise<void> {
    const response = await getMessages(client);
    if (isStale()) return;
    if (isUnanswered(response) && this.state.rawData.length > 0) {
      await this.setStateAsync({ isRefreshing: false });
      return this._filterData(showsLoading);
    }
    const messages = response.ok && response.data.total > 0 ? response.data.rows : [];
    const rowsOf = (some: typeof messages) => some.map((message) => inboxRow(message, this.language));
    this.addReadKeys(await markOldMessages(rowsOf(messages), this.state.messageReadLog));

    const rawData = rowsOf(messages.filter((message) => isListedMessage(message, this.member.school_info)));
    await this.setStateAsync({ rawData, isRefreshing: false, hasFailed: isUnanswered(response) });
    if (rawData.length > 0) return this._filterData(showsLoading);
    this.setState({ dataSource: [], showEmptyText: true });
    this._hideLoadingMask();
  }

  _hideLoadingMask(): void {
    this.setState({ loaded: true });
  }

  _onRefresh(): void {
    this.setState({ isRefreshing: true });
    this.after(spinnerTime, () => this.setState({ isRefreshing: false }));
    void this._fetchData();
  }

  private addReadKeys(keys: Iterable<string>): void {
    if (this.closed) return;
    this.setState(({ messageReadLog }) => ({ messageReadLog: new Set([...messageReadLog, ...keys]) }));
  }

  readonly _presentNoticeContent = (row: InboxRow): void =>
    openMessage(this, row, () => {
      if (this.state.messageReadLog.has(row.msgId)) return;
      this.addReadKeys([row.msgId]);
      void storeMarkSoon(row);
    });

  // Filters

  _fetchCategories(): void {
    const texts = langPack[this.language];
    const labels = Object.keys(kinds).map((kind) => texts[kind as MessageKind]);
    this.setState({ noticeCategories: [filterTexts[this.language].all, ...labels] });
  }

  _fetchMonths(): void {
    const months = monthsOfYear(this.member.school_info.year_start_date, this.today);
    this.setState({ months: [filterTexts[this.language].allMonth, ...months] });
  }

  /** Shows what the filters leave of the messages, from the first row on. */
  _filterData(showsLoading = false): void {
    if (this.state.rawData.length === 0) return;
    const filter = (state: InboxState) => {
      const dataSource = filterRows(state.rawData, state.noticeRawData, state, this.language);
      return { dataSource, showEmptyText: dataSource.length === 0, loaded: true };
    };
    this.list.current?.scrollToTop(false);
    this.setState({ loaded: !showsLoading }, () => this.setState(filter));
  }

  /** Takes a photo and tells where it lies. */
  async _takePhoto(): Promise<void> {
    const [photo] = (await photoPicker.camera({ kind: 'photo', facing: 'back' })).assets ?? [];
    if (photo) showMessage('PhotoPath', photo.uri, langPackExt[this.language].alertButton.iGotIt);
  }

  // Rendering

  _renderListItem(row: InboxRow) {
    const signResult = row.noticeId === null ? '' : this.state.noticeRawData.get(row.noticeId);
    if (signResult === undefined) return null;
    return (
      <MessageRow
        row={row}
        signResult={signResult}
        marked={this.state.messageReadLog.has(row.msgId)}
        unreadColor={this.params.tintColor}
        today={this.today}
        language={this.language}
        onOpen={this._presentNoticeContent}
      />
    );
  }

  _renderFooter() {
    return <View style={styles.footer} />;
  }

  render() {
    const { language, screenWidth, screenHeight } = this.root;
    const shown = [this.state, this.params, language, screenWidth, screenHeight];
    return <RenderOn values={[this.today, ...shown]}>{() => this._renderView()}</RenderOn>;
  }

  _renderView() {
    const { state, root } = this;
    const { statusBarHeight, toolBarHeight, bottomBarHeight } = barHeights();
    const height = root.screenHeight - statusBarHeight - toolBarHeight - bottomBarHeight;
    const covered = { top: 0, width: root.screenWidth, height };
    const showsMessage = state.messageTitle !== '' && state.messageBody !== '';
    return (
      <View style={styles.page}>
        <View aria-hidden={showsMessage} style={styles.page}>
          {this.renderFilterBar()}
          <ListFrame
            ref={this.list}
            rows={state.dataSource}
            renderRow={(row) => this._renderListItem(row)}
            emptyText={state.showEmptyText && langPack[this.language].noRecord}
            emptyPicture="message"
            onRetry={state.hasFailed && state.loaded && (() => void this._fetchData(true))}
            footer={this._renderFooter()}
            refreshing={state.isRefreshing}
            onRefresh={() => this._onRefresh()}
          />
        </View>
        {state.pickerModalVisible && <PickerShield frame={covered} />}
        {!state.loaded && <LoadingPane />}
        {showsMessage && (
          <InstantMessage
            title={state.messageTitle}
            body={state.messageBody}
            onClose={() => this.setState({ messageTitle: '', messageBody: '' })}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: grey.fill },
  footer: { height: rowGap },
});
