import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UploadedFile } from '../api';
import { dateText } from '../lib/dates';
import { wait } from '../lib/wait';
import { onKeyboardHidden } from '../platform/keyboard';
import { nativeEvents } from '../platform/nativeEvents';
import {
  type HeaderOptions,
  isStaff,
  type Operation,
  ScreenBase,
  type ScreenContext,
  type ScreenNavigation,
} from '../shell';
import { DownloadOverlay, grey, type TextInputHandle } from '../ui';
import { openFile } from '../viewers';
import * as answerFiles from './answerFiles';
import * as answering from './answering';
import { Banner } from './components/Banner';
import { Bookmark } from './components/Bookmark';
import { Failure } from './components/Failure';
import { Footer } from './components/Footer';
import { LongPage, type LongPageHandle } from './components/LongPage';
import { NoticeHeader } from './components/NoticeHeader';
import { ReplyForm } from './components/ReplyForm';
import { AwaitsFiles, type ReplyPage } from './components/replyPage';
import { TypingCounter } from './components/TypingCounter';
import { _fetchData, reload } from './fetchNotice';
import { uploadsOf } from './files/uploadFile';
import { changeFontSize, storedFontSize } from './fontSize';
import { goBack } from './goBack';
import { initialPage, type NoticePageState, type PageAccess, type PageChange } from './pageState';
import { tell } from './prompts';
import type { AnswerFile, NoticeAttachment, NoticeDetail } from './records';
import { answerAt, type AnswerPlace, differ } from './reply/answerChain';
import { hasAnswers, positionOf } from './reply/answers';
import { sign } from './signing';
import { isReady, mayEdit, replyLook, toggleEdit } from './standing';
import { langPack } from './texts';
import { isPaying, tellPaymentResult, toPayment } from './toPayment';

/** Above and below a question's card. */
const cardMargins = 16;

/** How long the pay button ignores further taps: the page stays while the payment app starts. */
const paymentStartTime = 1000;

/** A notice: read, answered, signed, and led on to its payment. What an operation does stands in the file it calls. */
export class NewNoticeContent extends ScreenBase<'NewNoticeContent', NoticePageState> implements PageAccess, ReplyPage {
  readonly screenName = 'NewNoticeContent';
  override state = initialPage;

  readonly opened = this.props.params;
  readonly unsureAnswers = new Set<string>();
  isReloadDue = false;
  goBackAlertIsShown = false;

  private readonly page = createRef<LongPageHandle>();
  private readonly _textInputFields = new Map<string, TextInputHandle>();
  /** How high each question's card is. */
  private readonly _listItemOffsets: number[] = [];
  private listHeaderHeight = 0;
  private payTappedAt = -Infinity;

  static override headerOptions(
    { params }: ScreenNavigation<'NewNoticeContent'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const { noticeId, type } = params;
    const { language, references } = app.state;
    const { title, noticePreview } = langPack[language];
    if (type === 'view') return { title: noticePreview };
    return {
      title,
      onBack: () => references.NewNoticeContent?._goBack(false),
      right: <Bookmark app={app} noticeId={noticeId} />,
    };
  }

  override willMount(): void {
    this.keep(nativeEvents.on('onPaymentActivityChanged', (code) => this.paymentEnded(code)));
    this.keep(nativeEvents.on('reloadNoticeViews', () => void reload(this)));
  }

  override didMount(): void {
    this.keep(onKeyboardHidden(() => this._triggerTextInputOnBlur()));
    void this.whileBusy(() => this.open());
  }

  override didUpdate(): void {
    // Opening another notice while this page is on the stack merges its parameters into this route.
    if (String(this.params.noticeId) !== String(this.opened.noticeId))
      this.navigation.replace('NewNoticeContent', this.params);
  }

  override shouldRender(): boolean {
    return true;
  }

  change(change: PageChange, done?: () => void): void {
    if (!this.closed) this.setState(change as NoticePageState, done);
  }

  // The notice

  private async open(): Promise<void> {
    const operation = this.begin();
    const uploads = uploadsOf(this);
    await wait(1000);
    this.change({ fontSize: await storedFontSize() });
    await this.load(operation);
    void answerFiles.showUploads(this, uploads);
  }

  private async load(operation: Operation): Promise<void> {
    if (await _fetchData(this, operation)) this.app._newResetBadgeNumber();
  }

  private readonly tryAgain = (): void => void this.whileBusy(() => this.load(this.begin('reload')));

  override refresh(): void {
    const { dataSource, dataFetched } = this.state;
    if (dataSource) void reload(this);
    else if (dataFetched) void this.load(this.begin('reload'));
  }

  override get hasUnsent(): boolean {
    const { dataSource, contentData, modifyMode, modifyBackup } = this.state;
    if (this.opened.type === 'view' || this.isSending) return false;
    return modifyMode
      ? differ(contentData, modifyBackup)
      : dataSource?.sign_result === 'unsign' && hasAnswers(contentData);
  }

  _goBack(forced: boolean): void {
    goBack(this, forced);
  }

  override _handleBackPress(): boolean {
    this._goBack(false);
    return true;
  }

  readonly _showFile = (file: NoticeAttachment): void => {
    this._downloadFile(file, (uri) => this._openFile(uri));
  };

  _downloadFile(file: NoticeAttachment, done: (uri: string) => void): void {
    void answerFiles.fetchFile(this, file, done);
  }

  _openFile(uri: string): void {
    void openFile(this, uri);
  }

  private readonly _setFontSize = (fontSize: number): void => void changeFontSize(this, fontSize);

  // The reply

  _setAnswer(place: AnswerPlace, withdraw?: boolean): void {
    answering.chooseAnswer(this, place, withdraw);
  }

  _setQuantity(place: AnswerPlace): void {
    answering.askForQuantity(this, place);
  }

  _startTyping(place: AnswerPlace): void {
    answering.startTyping(this, place);
  }

  _setText(place: AnswerPlace, text: string): void {
    answering.typeText(this, place, text);
  }

  _endTyping(place: AnswerPlace): void {
    answering.endTyping(this, place);
  }

  _chooseFile(place: AnswerPlace): void {
    void answerFiles.chooseFile(this, place);
  }

  _removeFile(place: AnswerPlace, file: AnswerFile): void {
    answerFiles._deleteFile(this, place, file);
  }

  /** With this and the next one the app's video library answers a question. */
  _uploadFile(answer: AnswerPlace['answer'], uri: string, done: (file: UploadedFile, size: number) => void): void {
    void answerFiles.sendFile(this, answer, uri, done);
  }

  _setFile(
    _mode: 'select',
    question: AnswerPlace['question'],
    answer: AnswerPlace['answer'],
    file: UploadedFile,
    size: number,
  ): void {
    answerFiles.listFile(this, { question, answer }, file, size);
  }

  private readonly _toggleEdit = (): void => this.change(toggleEdit);

  // The signature and the payment

  private readonly _signNotice = (): void => {
    if (this.opened.type === 'view') tell(this.language, langPack[this.language].previewOnly);
    // An answer that was tapped just before may not be in the state yet, and may ask for more.
    else this.change({}, () => isReady(this.state) && void this.unlessRunning('sign', () => sign(this)));
  };

  private readonly pay = (notice: NoticeDetail): void => {
    if (Date.now() - this.payTappedAt < paymentStartTime) return;
    this.payTappedAt = Date.now();
    toPayment(notice, this.navigation, this.client().member.id);
  };

  private paymentEnded(code: string): void {
    // Another notice may be open by now, also another child's.
    if (!isPaying(this.params.noticeId, this.client().member.id)) return;
    this.payTappedAt = -Infinity;
    tellPaymentResult(this.language, code, () => this._goBack(true));
  }

  // Rendering

  numberOf(question: string): number | undefined {
    const at = positionOf(this.state.contentData, question);
    return at < 0 ? undefined : at + 1;
  }

  keepField(answer: AnswerPlace['answer'], field: TextInputHandle | null): void {
    if (field) this._textInputFields.set(String(answer), field);
    else this._textInputFields.delete(String(answer));
  }

  focusText(answer: AnswerPlace['answer']): void {
    this._textInputFields.get(String(answer))?.focus();
  }

  _triggerTextInputOnBlur(): void {
    const { activeTextInput } = this.state;
    if (activeTextInput) this._textInputFields.get(String(activeTextInput.answer))?.blur();
  }

  keepHeight(sort: number, height: number): void {
    // A card that makes room for the keyboard has none.
    if (height > 0) this._listItemOffsets[sort] = height;
  }

  private readonly keepHeaderHeight = (height: number): void => void (this.listHeaderHeight = height);

  scrollToQuestion(position: number): void {
    this.after(750, () => {
      const above = this._listItemOffsets.slice(0, position);
      this.page.current?.scrollTo(above.reduce((y, height) => y + height + cardMargins, this.listHeaderHeight));
    });
  }

  private _renderListHeader(notice: NoticeDetail) {
    const { fontSize, hideWebView, contentData, modifyMode } = this.state;
    const editable = mayEdit(notice, { staff: isStaff(this.root.asyncStorage), today: dateText(new Date()) });
    return (
      <NoticeHeader
        app={this.app}
        navigation={this.navigation}
        notice={notice}
        fontSize={fontSize}
        onFontSize={this._setFontSize}
        hidden={hideWebView}
        hasQuestions={contentData.length > 0}
        editing={modifyMode}
        onEdit={editable ? this._toggleEdit : undefined}
        onFile={this._showFile}
        onHeight={this.keepHeaderHeight}
      />
    );
  }

  private _renderListFooter(notice: NoticeDetail) {
    return (
      <Footer
        notice={notice}
        preview={this.opened.type === 'view'}
        editing={this.state.modifyMode}
        today={dateText(new Date())}
        ready={isReady(this.state)}
        onSign={this._signNotice}
        onPay={this.pay}
        onCancel={this._toggleEdit}
      />
    );
  }

  private renderNotice(notice: NoticeDetail) {
    const { root } = this;
    const { contentData, awaitedFiles, modifyMode, activeTextInput, nextUnlockIndex } = this.state;
    return (
      <>
        <Banner notice={notice} root={root} />
        {activeTextInput && <TypingCounter text={String(answerAt(contentData, activeTextInput)?.text ?? '')} />}
        <LongPage ref={this.page} typing={activeTextInput !== null}>
          {this._renderListHeader(notice)}
          <AwaitsFiles value={awaitedFiles > 0}>
            <ReplyForm
              questions={contentData}
              look={replyLook(notice, modifyMode, isStaff(root.asyncStorage))}
              page={this}
              newest={nextUnlockIndex}
              typing={activeTextInput && positionOf(contentData, activeTextInput.question)}
              totalColor={root.miniLightTintColor}
            />
          </AwaitsFiles>
        </LongPage>
        {!activeTextInput && this._renderListFooter(notice)}
      </>
    );
  }

  render() {
    const { dataSource, dataFetched, resultCode, isDownloading, downloadPercentage } = this.state;
    return (
      <View style={styles.page}>
        {dataSource && this.renderNotice(dataSource)}
        {!dataSource && dataFetched && <Failure code={resultCode} onRetry={this.tryAgain} />}
        {isDownloading && <DownloadOverlay percentage={downloadPercentage} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
});
