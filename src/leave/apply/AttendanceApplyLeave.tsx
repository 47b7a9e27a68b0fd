import { Keyboard } from 'react-native';
import { rowsAfter } from '../../api';
import { getTemperatureList, type TemperatureRecord } from '../../attendance';
import { dateText } from '../../lib/dates';
import { compactMonth, firstDayOf, monthsBetween } from '../../lib/days';
import { fillIn } from '../../lib/languages';
import {
  type Client,
  type HeaderOptions,
  type ScreenContext,
  type ScreenNavigation,
  tellUnknownOutcome,
} from '../../shell';
import { grey, IconButton, showMessage, showQuestion } from '../../ui';
import { getOwnRequests } from '../calls';
import { StateTabs } from '../components/StateTabs';
import { blankForm } from '../form';
import { leaveHeader } from '../header';
import { firstState, LeaveScreen, type LeaveState } from '../LeaveScreen';
import { fetchAllPages, type Tab } from '../list';
import type { ListedRequest } from '../records';
import { OwnSending } from './components/OwnSending';
import { OwnRequestRow } from './components/OwnRequestRow';
import { RequestForm } from './components/RequestForm';
import { type OnChange, pickDate, pickPhoto, pickPlace } from './pickers';
import { type Draft, draftOf, findOverlap, openedDraft } from './rules';
import { cancelLeave, type Outcome, sendLeave } from './sendLeave';
import { newLangPack } from './texts';

const tabs: Tab[] = ['all', 'accept', 'pending', 'reject'];

const untilBlankForm = 1000;
const reloadAfterSend = 1100;
const reloadAfterCancel = 550;

/** A child's leave requests, and the form in which the parent writes, changes and cancels them. */
export class AttendanceApplyLeave extends LeaveScreen<LeaveState & Draft> {
  readonly screenName = 'AttendanceApplyLeave';

  override state: LeaveState & Draft = { ...firstState('all', this.today), ...draftOf(blankForm(this.today)) };

  /** What is being sent or cancelled. It goes on when its screen has closed. */
  private static lastSend: { client: Client; ended: Promise<void> } | null = null;

  private healthSource: TemperatureRecord[] = [];
  /** The opening of the form that is being sent or cancelled, or what an earlier screen still sends. */
  private sentVisit: object | null = null;
  /** A lost response may have been one of success: before the next request goes out the list must have been read. */
  private isUnsure = false;

  static override headerOptions(
    { params }: ScreenNavigation<'AttendanceApplyLeave'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const { language } = app.state;
    const { title, newRequest } = newLangPack[language];
    const screen = () => app.state.references.AttendanceApplyLeave;
    const add = () => screen()?._prepareForm();
    const button = <IconButton name="add" label={newRequest} size={28} color={grey.white} onPress={add} />;
    return leaveHeader({ title, language, params, screen, button });
  }

  private get texts() {
    return newLangPack[this.language];
  }

  override didMount(): void {
    this.showBusy();
    this.fetchList();
    this.after(untilBlankForm, () => this._prepareForm());
    const { lastSend } = AttendanceApplyLeave;
    if (lastSend?.client.isCurrent()) void this.waitFor(lastSend);
  }

  /** What an earlier opening of the screen still sends is not in the list yet, and could go out a second time. */
  private async waitFor(send: { ended: Promise<void> }): Promise<void> {
    this.sentVisit = send;
    await send.ended;
    this.sentVisit = null;
    if (!this.closed) void this._fetchLeaveDataSource();
  }

  // The list

  protected fetchList(): void {
    if (!this.isFetching) void this._fetchLeaveDataSource();
  }

  /** Takes the place of a fetch that still runs. */
  async _fetchLeaveDataSource(): Promise<void> {
    const { client, isStale } = this.begin('requests');
    this.beginFetch();
    const getPage = (offset: number) => getOwnRequests(client, offset);
    const response = await fetchAllPages({ getPage, isStale, onPage: () => this.hideBusy() });
    if (isStale()) return;
    if (response.ok) this.isUnsure = false;
    this.endFetch(response);
    void this._fetchHealthDataSource();
  }

  async _fetchHealthDataSource(): Promise<void> {
    const { client, isStale } = this.begin('temperatures');
    const response = await getTemperatureList(client);
    if (!isStale()) this.healthSource = rowsAfter(response, this.healthSource);
  }

  protected resetChoices(): void {
    this.setState({ filterMode: 'all' });
  }

  protected _scrollToRow(): void {
    this.list.current?.scrollToRow(this.state.applySource.findIndex(({ date }) => date === this.state.date));
  }

  // The form

  _prepareForm(): void {
    if (this.state.displayForm) return;
    const today = dateText(new Date());
    const { yearMonth } = this.state;
    const date = this.isCalendarShown && yearMonth !== compactMonth(today) ? firstDayOf(yearMonth) : today;
    this.setState(draftOf(blankForm(date)));
    this._toggleForm();
  }

  private readonly openRequest = (request: ListedRequest): void => {
    if (this.state.displayForm) return;
    const declared = this.healthSource.find(({ date }) => date === request.date);
    this.setState(openedDraft(request, declared?.user_temperature));
    this._toggleForm();
  };

  private readonly changeForm: OnChange = (change) =>
    this.setState(({ formData }) => ({ formData: { ...formData, ...change } }));

  /** For a picker, which may answer when its form has gone. */
  private changeThisForm(): OnChange {
    const visit = this.formVisit;
    Keyboard.dismiss();
    return (change) => this.isStillOpen(visit) && this.changeForm(change);
  }

  _initUpdatePhoto(): void {
    const visit = this.formVisit;
    Keyboard.dismiss();
    pickPhoto(this.app, (file, photoName) => {
      if (!this.isStillOpen(visit)) return;
      this.changeForm({ file });
      this.setState({ photoName });
    });
  }

  // Sending and cancelling

  /** While the list is loading, or another form is on its way, the overlay, which may have been tapped away, says so. */
  private isReady(): boolean {
    const isBusy = this.isFetching || this.sentVisit !== null;
    if (isBusy) this.showBusy();
    return !isBusy && this.formVisit !== null;
  }

  private tell(text: string, onPress?: () => void): void {
    showMessage(this.texts.message, text, this.texts.iGotIt, () => this.closed || onPress?.());
  }

  _applyLeave(): void {
    if (!this.isReady()) return;
    Keyboard.dismiss();
    const { state: draft, formVisit } = this;
    void this.whileSending(async () => {
      if (this.isUnsure) await this.whileBusy(() => this._fetchLeaveDataSource());
      if (!this.isStillOpen(formVisit)) return;
      if (this.isUnsure) return tellUnknownOutcome(this.client());
      const overlap = findOverlap(draft.formData, this.dataSource);
      if (overlap) return this.tell(fillIn(this.texts[overlap.warning], overlap));
      await this.send(
        (client) => sendLeave(client, draft),
        () => this.showSent(draft.formData.date, formVisit),
      );
    });
  }

  /** Leads to the tab and the month in which the request stands. */
  private showSent(date: string, visit: object | null): void {
    if (this.state.filterMode !== 'all') this.setState({ filterMode: 'pending' });
    this.closeAndReload(visit, reloadAfterSend);
    const months = monthsBetween(this.state.yearMonth, date);
    if (this.isCalendarShown && months !== 0) this._calendar?._setMonthIndexByManual(months);
  }

  private closeAndReload(visit: object | null, delay: number): void {
    this.showBusy();
    this.closeForm(visit);
    this.after(delay, () => void this._fetchLeaveDataSource());
  }

  _deleteLeave(): void {
    if (!this.isReady()) return;
    Keyboard.dismiss();
    const { formVisit, texts } = this;
    const { id } = this.state.formData;
    const cancelRequest = () =>
      this.send(
        (client) => cancelLeave(client, id),
        () => this.closeAndReload(formVisit, reloadAfterCancel),
      );
    showQuestion({
      title: texts.message,
      message: texts.doYouConfirm,
      buttons: [
        { text: texts.yes, onPress: () => void this.whileSending(cancelRequest) },
        { text: texts.no, style: 'cancel' },
      ],
    });
  }

  /** Locks the form that is open now, and no other. */
  private async whileSending(work: () => Promise<void>): Promise<void> {
    this.sentVisit = this.formVisit;
    const send = { client: this.client(), ended: this.unlessRunning('send', work) };
    AttendanceApplyLeave.lastSend = send;
    await send.ended;
    if (AttendanceApplyLeave.lastSend === send) AttendanceApplyLeave.lastSend = null;
    this.sentVisit = null;
    if (!this.isFetching) this.hideBusy();
  }

  /** Tells the outcome. Where the school doesn't have what was sent, the list may be out of date. */
  private async send(request: (client: Client) => Promise<Outcome>, onDone: () => void): Promise<void> {
    const { client } = this.begin();
    const { isDone, text } = await this.whileBusy(() => request(client));
    if (!client.isCurrent()) return;
    if (isDone === 'unknown') tellUnknownOutcome(client);
    else this.tell(this.texts[text], () => isDone && onDone());
    if (isDone === true || this.closed) return;
    this.isUnsure ||= isDone === 'unknown';
    void this._fetchLeaveDataSource();
  }

  // Rendering

  protected renderBars() {
    const { filterMode, counter } = this.state;
    const stacked = this.language === 'english';
    return (
      <StateTabs tabs={tabs} selected={filterMode} counter={counter} stacked={stacked} onChoose={this.chooseTab} />
    );
  }

  protected _renderDataSource(request: ListedRequest) {
    return <OwnRequestRow request={request} isSelected={request.date === this.state.date} onPress={this.openRequest} />;
  }

  protected renderForm() {
    const { formData } = this.state;
    return (
      <OwnSending isOwn={this.sentVisit === null || this.sentVisit === this.formVisit}>
        <RequestForm
          draft={this.state}
          onChange={this.changeForm}
          onTemperature={(temperature) => this.setState({ temperature })}
          onPickDate={(field) => pickDate(this.root, formData, field, this.changeThisForm())}
          onPickPlace={() => pickPlace(this.language, formData, this.changeThisForm())}
          onPickPhoto={() => this._initUpdatePhoto()}
          onViewPhoto={this.viewPhoto}
          onSend={() => this._applyLeave()}
          onDelete={() => this._deleteLeave()}
        />
      </OwnSending>
    );
  }
}
