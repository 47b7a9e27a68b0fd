import { StyleSheet, View } from 'react-native';
import { isUnanswered, rowsAfter } from '../../api';
import { toggled } from '../../lib/toggled';
import { rnLog } from '../../platform/log';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../../shell';
import { DownloadOverlay, grey, ListFrame, RenderOn, showActionSheet, showMessage, space } from '../../ui';
import { downloadToOpen } from '../../viewers';
import { getReceipts, type PaymentReceipt } from './calls';
import { ReceiptCard } from './ReceiptCard';
import { findReceipts, monthsOf } from './search';
import { SearchBar } from './SearchBar';
import { langPack } from './texts';

interface ReceiptsState {
  /** What the school sent, and what the filters leave of it. */
  rawDataSource: PaymentReceipt[];
  dataSource: readonly PaymentReceipt[];
  /** "2026-01"; null for all receipts. */
  searchMonth: string | null;
  searchText: string;
  /** The numbers of the receipts whose cards are open. */
  visibleIds: readonly string[];
  /** The first response has come, or failed to. */
  fetchInited: boolean;
  /** The last fetch got no response. */
  hasFailed: boolean;
  /** The list's own spinner. */
  isRefreshing: boolean;
  isDownloading: boolean;
  downloadPercentage: number;
}

const filterTime = 500;
const beforeRefetching = 1000;

/** The receipts of the member's payments: found by month and keywords, each with its items and its PDF. */
export class NewNoticeReceipt extends ScreenBase<'NewNoticeReceipt', ReceiptsState> {
  readonly screenName = 'NewNoticeReceipt';

  override state: ReceiptsState = {
    rawDataSource: [],
    dataSource: [],
    searchMonth: null,
    searchText: '',
    visibleIds: [],
    fetchInited: false,
    hasFailed: false,
    isRefreshing: false,
    isDownloading: false,
    downloadPercentage: 0,
  };

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    void this._fetchDataSource();
  }

  /** The filters and the open cards stay. */
  override refresh(): void {
    void this.loadReceipts();
  }

  _fetchDataSource(): Promise<void> {
    return this.whileBusy(async () => {
      if (await this.loadReceipts()) this._filterDataSource();
    });
  }

  /** Resolves with whether they came. */
  private async loadReceipts(): Promise<boolean> {
    const { client, isStale } = this.begin('receipts');
    const response = await getReceipts(client);
    if (isStale()) return false;
    const rawDataSource = rowsAfter(response, this.state.rawDataSource);
    this.setState(({ searchMonth, searchText }) => ({
      rawDataSource,
      dataSource: findReceipts(rawDataSource, searchMonth, searchText).dataSource,
      fetchInited: true,
      isRefreshing: false,
      hasFailed: isUnanswered(response),
    }));
    // Logging a thousand of them takes a moment, so they are shown first.
    if (response.ok) this.after(0, () => rnLog('data', rawDataSource));
    return response.ok;
  }

  /** Applies the month and the keywords. Only the cards found by keyword are open afterwards. */
  _filterDataSource(): void {
    const release = this.holdBusy();
    this.after(filterTime, () => {
      this.setState((state) => findReceipts(state.rawDataSource, state.searchMonth, state.searchText));
      release();
    });
  }

  private readonly pullDown = (): void => {
    this.setState({ isRefreshing: true });
    this.after(beforeRefetching, () => void this._fetchDataSource());
  };

  private readonly chooseMonth = (): void => {
    const { chooseMonth, allReceipt, cancel } = langPack[this.language];
    const months = monthsOf(this.state.rawDataSource);
    const cancelIndex = months.length + 1;
    showActionSheet({
      title: chooseMonth,
      options: [allReceipt, ...months, cancel],
      cancelIndex,
      onChoose: (index) => {
        if (index === cancelIndex) return;
        this.setState({ searchMonth: months[index - 1] ?? null });
        this._filterDataSource();
      },
    });
  };

  private readonly search = (searchText: string): void => {
    this.setState({ searchText });
    this._filterDataSource();
  };

  private readonly toggle = ({ receipt_no }: PaymentReceipt): void =>
    this.setState(({ visibleIds }) => ({ visibleIds: toggled(visibleIds, receipt_no) }));

  private readonly openPdf = (receipt: PaymentReceipt): void => {
    const { message, noFile, iGotIt } = langPack[this.language];
    if (receipt.file === '') showMessage(message, noFile, iGotIt);
    else if (!this.state.isDownloading) void this._downloadFile(receipt, (url) => this._openFile(url));
  };

  /** Hands over the local copy of a receipt's PDF, or its remote url when the download failed. */
  async _downloadFile({ file, receipt_no }: PaymentReceipt, done: (url: string) => void): Promise<void> {
    const { isStale } = this.begin('download');
    this.setState({ isDownloading: true, downloadPercentage: 0 });
    const url = await downloadToOpen(file, `${receipt_no}.pdf`, (downloadPercentage) => {
      if (!isStale()) this.setState({ downloadPercentage });
    });
    if (!isStale()) this.setState({ isDownloading: false }, () => done(url));
  }

  _openFile(pdfUrl: string): void {
    this.navigation.navigate('PDFViewer', { pdfUrl, isDownload: true });
  }

  render() {
    return <RenderOn values={[this.state, this.language]}>{() => this.renderView()}</RenderOn>;
  }

  private renderView() {
    const { state, language } = this;
    const texts = langPack[language];
    return (
      <View style={styles.page}>
        <SearchBar
          searchMonth={state.searchMonth ?? texts.allReceipt}
          searchText={state.searchText}
          onChooseMonth={this.chooseMonth}
          onSearch={this.search}
        />
        <ListFrame
          rows={state.dataSource}
          renderRow={(receipt) => (
            <ReceiptCard
              receipt={receipt}
              open={state.visibleIds.includes(receipt.receipt_no)}
              searchText={state.searchText}
              language={language}
              onToggle={this.toggle}
              onOpenPdf={this.openPdf}
            />
          )}
          emptyText={state.fetchInited ? texts.noData : texts.gettingData}
          emptyPicture={state.fetchInited && 'paymentHistory'}
          onRetry={state.hasFailed && (() => void this._fetchDataSource())}
          paddingBottom={space.s}
          refreshing={state.isRefreshing}
          onRefresh={this.pullDown}
        />
        {state.isDownloading && (
          <DownloadOverlay title={texts.downloadProgress} percentage={state.downloadPercentage} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.fill } });
