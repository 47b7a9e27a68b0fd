import { StyleSheet, View } from 'react-native';
import {
  type AnswerFile,
  Failure,
  isExempt,
  normalise,
  type NoticeDetail,
  type NoticeQuestion,
  QuestionCard,
  readOnlyPage,
  subtotalOf,
  Total,
} from '../notice';
import { type HeaderOptions, isStaff, ScreenBase, type ScreenNavigation } from '../shell';
import { DownloadOverlay, grey, ListFrame } from '../ui';
import { openFile } from '../viewers';
import { getResponseByUser } from './calls';
import { copyToOpen, needsDownload } from './replyFiles';
import { replyTexts } from './texts';

interface ReplyState {
  dataFetched: boolean;
  /** Null after a failure. */
  dataSource: NoticeDetail | null;
  contentData: NoticeQuestion[];
  /** Null without a response, or for one without a code. */
  resultCode: number | null;
  isDownloading: boolean;
  downloadPercentage: number;
}

/** How one family answered a notice's questionnaire. Nothing can be changed here; only its files open. */
export class NoticeReportVoteResponseByUser extends ScreenBase<'NoticeReportVoteResponseByUser', ReplyState> {
  readonly screenName = 'NoticeReportVoteResponseByUser';

  override state: ReplyState = {
    dataFetched: false,
    dataSource: null,
    contentData: [],
    resultCode: null,
    isDownloading: false,
    downloadPercentage: 0,
  };

  private readonly page = readOnlyPage({
    _showFile: (file) => void this._downloadFile(file, (uri) => this._openFile(uri)),
    numberOf: (id) => this.state.contentData.findIndex((question) => String(question.id) === id) + 1 || undefined,
  });

  static override headerOptions(navigation: ScreenNavigation<'NoticeReportVoteResponseByUser'>): HeaderOptions {
    return { title: navigation.params.userName };
  }

  override didMount(): void {
    const releaseBusy = this.holdBusy();
    this.after(1000, () => void this._fetchData().finally(releaseBusy));
  }

  override refresh(): void {
    if (this.state.dataFetched) void this._fetchData();
  }

  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin();
    const response = await getResponseByUser(client, this.params.noticeId, this.params.userId);
    if (isStale()) return;
    this.setState({ dataFetched: true, resultCode: response.result ?? null });
    if (!response.ok) return;
    const skipTitle = replyTexts[this.language].skipQuestion;
    const { notice, questions } = normalise(response.data, { preview: false, staff: true, skipTitle });
    this.setState({ dataSource: notice, contentData: questions });
  }

  private readonly tryAgain = (): void => void this.whileBusy(() => this._fetchData());

  async _downloadFile(file: AnswerFile, done: (uri: string) => void): Promise<void> {
    if (!needsDownload(file)) return done(file.file);
    if (this.state.isDownloading) return;
    // Of two taps in one turn the second opens it.
    const { isStale } = this.begin('file');
    this.setState({ isDownloading: true, downloadPercentage: 0 });
    const uri = await copyToOpen(this.params.noticeId, file, (downloadPercentage) =>
      this.setState({ downloadPercentage }),
    );
    if (isStale()) return;
    this.setState({ isDownloading: false });
    done(uri);
  }

  _openFile(uri: string): void {
    void openFile(this, uri, { playsSound: false, reloadsPhoto: false });
  }

  _renderTotalAmount(): string {
    return this.state.contentData.reduce((sum, question) => sum + subtotalOf(question), 0).toFixed(1);
  }

  _renderListItem(question: NoticeQuestion, notice: NoticeDetail) {
    return (
      <QuestionCard
        question={question}
        page={this.page}
        locked={!question.unlock && question.sort > 0}
        state="signed"
        editing={false}
        exempt={isExempt(notice, isStaff(this.root.asyncStorage))}
        inReport
      />
    );
  }

  render() {
    const { dataFetched, dataSource, contentData, resultCode, isDownloading, downloadPercentage } = this.state;
    const total = this._renderTotalAmount();
    return (
      <View style={styles.page}>
        {dataSource && (
          <ListFrame
            rows={contentData}
            renderRow={(question) => this._renderListItem(question, dataSource)}
            footer={dataSource.vote_status === 'Y' && total !== '0.0' && <Total amount={total} color="#CCC" />}
          />
        )}
        {dataFetched && !dataSource && <Failure code={resultCode} onRetry={this.tryAgain} />}
        {isDownloading && <DownloadOverlay percentage={downloadPercentage} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
