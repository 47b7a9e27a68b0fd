/*
 * Loads the messages together with the notices they may refer to, and keeps the unfiltered rows in
 * rawData. Filtering derives dataSource from these rows, the filters and the notices' results, and
 * the list draws that. Loads run as operations that are checked for staleness after a wait, so an
 * overtaken one doesn't write its answer. Read marks come from storage, from old messages and from
 * opening a row, and are merged into one set.
 */
import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered, type PagedRows } from '../../api';
import { dateText } from '../../lib/dates';
import { wait } from '../../lib/wait';
import { nativeEvents } from '../../platform/nativeEvents';
import { isNotPermitted, photoPicker } from '../../platform/photoPicker';
import type { HeaderOptions, InboxMessage, Operation, ScreenContext, ScreenNavigation } from '../../shell';
import { getNotices, isListedMessage, tellRefusal } from '../../shell';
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

/** The messages wait no longer for the notices that some of them are about. */
const noticesTime = 10_000;
/**
 * The longest the pull spinner stays, in milliseconds; an answer that comes sooner takes it away
 * earlier.
 */
const spinnerTime = 750;
/** Whoever comes back from a notice behind a return to the app causes two loads in a row: only the second asks. */
const beforeLoading = 250;

/** What the school has sent to the member in this school year: found by month, kind and keyword, and opened from here. */
export class NewMessageList extends FilteredList<'NewMessageList', InboxState> {
  readonly screenName = 'NewMessageList';
  readonly glidesToTop = true;

  override state = firstState(this.language);
  /** The last request for them got a response: else one may be missing that a message is about. */
  private knowsNotices = false;

  /**
   * Static, so there is no screen to ask for the language: it comes from the app's state.
   */
  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  /** The list may stay open overnight. */
  private get today(): string {
    return dateText(new Date());
  }

  override willMount(): void {
    // A changed signature alters the standing of rows already shown, hence a full reload with the
    // loading pane.
    this.keep(nativeEvents.on('noticeSignResultDidChange', () => void this._fetchData(true)));
    // The marks may arrive before or after the messages: they are added to the set and replace
    // nothing.
    void loadReadMarks(this.root.asyncStorage.id).then((keys) => this.addReadKeys(keys));
  }

  override didMount(): void {
    this.app._newResetBadgeNumber();
    this._fetchCategories();
    this._fetchMonths();
    void this._fetchData(true);
  }

  // The messages

  override refresh(): void {
    // The months depend on today's date, so a screen left open into a new month gets its list
    // renewed here.
    this._fetchMonths();
    void this._fetchData();
  }

  /** Asks for the messages, and for the notices that some of them are about. Other screens ask a closed inbox too. */
  async _fetchData(showsLoading = false): Promise<void> {
    if (this.closed) return;
    if (showsLoading) this.setState({ loaded: false, showEmptyText: false });
    const operation = this.begin('messages');
    await wait(beforeLoading);
    // With calls at 0 and 100 ms, the first wakes at 250, finds itself stale and stops; the second
    // wakes at 350 and sends the requests.
    if (operation.isStale()) return;
    // The race limits the waiting, not the request. Notices that come after the limit are still
    // stored and filtered in by fetchNotices, unless a newer load has begun.
    const notices = Promise.race([this.fetchNotices(operation), wait(noticesTime)]);
    await this._fetchMessageListData(operation, notices, showsLoading);
  }

  private async fetchNotices({ client, isStale }: Operation): Promise<void> {
    // Cleared before asking, so that filtering during the request passes null and not the results
    // of an earlier load.
    this.knowsNotices = false;
    const response = await getNotices(client);
    if (isStale()) return;
    this.knowsNotices = !isUnanswered(response);
    if (response.ok) {
      // The ids become strings because rows look their notice up by a string noticeId; a Map would
      // not match 12 with "12".
      const results = response.data.rows.map(({ notice_id, sign_result }) => [String(notice_id), sign_result] as const);
      this.setState({ noticeRawData: new Map(results) });
    }
    // Needed for notices that arrive after the messages. If they come first on a new screen,
    // rawData is still empty and this changes nothing.
    this._filterData();
  }

  async _fetchMessageListData(
    { client, isStale }: Operation,
    notices: Promise<void>,
    showsLoading: boolean,
  ): Promise<void> {
    const response = await getMessages(client);
    // The notices were requested before the messages, so both are under way at once and this waits
    // just for what remains.
    await notices;
    if (isStale()) return;
    const messages = dataOr(response, { total: 0, rows: [] });
    // Without usable data the rows of the last load stay; hasFailed is set separately below.
    if (messages) this.show(messages);
    this.setState({ hasFailed: isUnanswered(response), isRefreshing: false });
    // Must come after show, which leaves dataSource empty. A load with the pane also jumps back to
    // the top.
    this._filterData(showsLoading);
    this._hideLoadingMask();
  }

  /**
   * Takes over a new set of messages. Old ones are marked from the whole answer, before the
   * unlisted are dropped. The empty text is switched on here because _filterData does nothing when
   * rawData is empty: for no messages it stays on, otherwise filtering sets it anew.
   */
  private show({ total, rows }: PagedRows<InboxMessage>): void {
    const messages = total > 0 ? rows : [];
    const rowsOf = (some: typeof messages) => some.map((message) => inboxRow(message, this.language));
    void markOldMessages(rowsOf(messages), this.state.messageReadLog).then((keys) => this.addReadKeys(keys));
    const { school_info } = this.root.asyncStorage;
    const rawData = rowsOf(messages.filter((message) => isListedMessage(message, school_info)));
    this.setState({ rawData, dataSource: [], showEmptyText: true });
  }

  _hideLoadingMask(): void {
    this.setState({ loaded: true });
  }

  _onRefresh(): void {
    this.setState({ isRefreshing: true });
    // The spinner goes after this time even if the request is still running; the load itself goes
    // on.
    this.after(spinnerTime, () => this.setState({ isRefreshing: false }));
    void this._fetchData();
  }

  /**
   * Storage may answer after the screen has closed, hence the check. Building on the state at hand
   * keeps marks that another source added meanwhile, and a key given twice counts once.
   */
  private addReadKeys(keys: Iterable<string>): void {
    if (this.closed) return;
    this.setState(({ messageReadLog }) => ({ messageReadLog: new Set([...messageReadLog, ...keys]) }));
  }

  /**
   * A field and not a method, so rows get the same function at each render and their memo holds.
   * The callback leaves early for a message already marked, so its mark isn't stored again.
   */
  readonly _presentNoticeContent = (row: InboxRow): void =>
    openMessage(this, row, () => {
      if (this.state.messageReadLog.has(row.msgId)) return;
      this.addReadKeys([row.msgId]);
      void storeMarkSoon(row);
    });

  // Filters

  _fetchCategories(): void {
    const texts = langPack[this.language];
    // The labels follow the order of kinds, in the screen's language, behind the entry for all.
    const labels = Object.keys(kinds).map((kind) => texts[kind as MessageKind]);
    this.setState({ noticeCategories: [filterTexts[this.language].all, ...labels] });
  }

  _fetchMonths(): void {
    const months = monthsOfYear(this.root.asyncStorage.school_info.year_start_date, this.today);
    this.setState({ months: [filterTexts[this.language].allMonth, ...months] });
  }

  /** Shows what the filters leave of the messages. */
  _filterData(fromTop = false): void {
    if (fromTop) this.list.current?.scrollToTop(false);
    // Works from the state as it is when the update is applied, so it sees rows set just before.
    // Returning null changes nothing. If 20 rows are loaded and the filters leave none, dataSource
    // is empty and the empty text shows.
    this.setState((state) => {
      if (state.rawData.length === 0) return null;
      const notices = this.knowsNotices ? state.noticeRawData : null;
      const dataSource = filterRows(state.rawData, notices, state, this.language);
      return { dataSource, showEmptyText: dataSource.length === 0 };
    });
  }

  /** Takes a photo and tells where it lies, or why there is none. */
  async _takePhoto(): Promise<void> {
    const result = await photoPicker.camera({ kind: 'photo', facing: 'back' });
    // A refused permission is told first and ends here, before the result is checked for a photo.
    if (isNotPermitted(result.error)) return tellRefusal(this.app, 'photoCamera');
    // Without assets the photo is undefined, and no path is shown.
    const [photo] = result.assets ?? [];
    if (this.app._validateAlbumPath('photoCamera', result) && photo)
      showMessage('PhotoPath', photo.uri, langPackExt[this.language].alertButton.iGotIt);
  }

  // Rendering

  _renderListItem(row: InboxRow) {
    // Empty for a message without a notice, before the notices have arrived, and for a notice that
    // isn't among them.
    const signResult = (row.noticeId !== null && this.state.noticeRawData?.get(row.noticeId)) || '';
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
    // The day is among the values because it comes from the clock: no change of state goes with
    // midnight.
    return <RenderOn values={[this.today, ...shown]}>{() => this._renderView()}</RenderOn>;
  }

  _renderView() {
    const { state, root } = this;
    const { statusBarHeight, toolBarHeight, bottomBarHeight } = barHeights();
    // What is left between the bars: 800 with bars of 24, 56 and 0 gives 720. The shield starts at
    // the top of the page, which already lies below the header.
    const height = root.screenHeight - statusBarHeight - toolBarHeight - bottomBarHeight;
    const covered = { top: 0, width: root.screenWidth, height };
    // Both parts must be filled. While the message shows, the page behind is hidden from screen
    // readers, and closing empties both parts again.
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
