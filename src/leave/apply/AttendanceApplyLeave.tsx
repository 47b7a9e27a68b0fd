import { Keyboard } from 'react-native';
import { getTemperatureList, type TemperatureRecord } from '../../attendance';
import { dateText } from '../../lib/dates';
import { compactMonth, firstDayOf, monthsBetween } from '../../lib/days';
import { fillIn } from '../../lib/languages';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { grey, IconButton, showMessage, showQuestion } from '../../ui';
import { deleteRequest, getOwnRequests } from '../calls';
import { StateTabs } from '../components/StateTabs';
import { blankForm } from '../form';
import { leaveHeader } from '../header';
import { firstState, LeaveScreen, type LeaveState } from '../LeaveScreen';
import { fetchAllPages, type Tab } from '../list';
import type { LeaveRequest, ListedRequest } from '../records';
import { OwnRequestRow } from './components/OwnRequestRow';
import { RequestForm } from './components/RequestForm';
import { type OnChange, pickDate, pickPhoto, pickPlace } from './pickers';
import { type Draft, draftOf, findOverlap, openedDraft } from './rules';
import { sendLeave } from './sendLeave';
import { newLangPack } from './texts';

const tabs: Tab[] = ['all', 'accept', 'pending', 'reject'];

const untilBlankForm = 1000;
const reloadAfterSend = 1100;
const reloadAfterCancel = 550;

/** A child's leave requests, and the form in which the parent writes, changes and cancels them. */
export class AttendanceApplyLeave extends LeaveScreen<LeaveState & Draft> {
  readonly screenName = 'AttendanceApplyLeave';

  override state: LeaveState & Draft = { ...firstState('all', this.today), ...draftOf(blankForm(this.today)) };

  /** Every request, also those that aren't listed. */
  private dataSource: LeaveRequest[] = [];
  private healthSource: TemperatureRecord[] = [];
  /** A send or a cancellation is under way. */
  private isSending = false;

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
    this.after(untilBlankForm, () => this.state.displayForm || this._prepareForm());
  }

  // The list

  protected fetchList(): void {
    void this._fetchLeaveDataSource();
  }

  async _fetchLeaveDataSource(): Promise<void> {
    if (this.isFetching) return;
    // Nothing is fetched during a send, but the list still follows its tab and month.
    if (this.isSending) return this.endFetch(this.dataSource);
    const { client, isStale } = this.begin();
    this.beginFetch();
    const getPage = (offset: number) => getOwnRequests(client, offset);
    this.dataSource = await fetchAllPages({ getPage, isStale, onPage: () => this.hideBusy() });
    if (isStale()) return;
    this.endFetch(this.dataSource);
    await this._fetchHealthDataSource();
  }

  async _fetchHealthDataSource(): Promise<void> {
    const { client, isStale } = this.begin('temperatures');
    const response = await getTemperatureList(client);
    if (!isStale()) this.healthSource = response.ok ? response.data.rows : [];
  }

  protected resetChoices(): void {
    this.setState({ filterMode: 'all' });
  }

  protected _scrollToRow(): void {
    this.list.current?.scrollToRow(this.state.applySource.findIndex(({ date }) => date === this.state.date));
  }

  // The form

  _prepareForm(): void {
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

  /** While the list is loading nothing is sent: the overlay, which may have been tapped away, says so again. */
  private isReady(): boolean {
    if (this.isFetching) this.showBusy();
    return this.formVisit !== null && !this.isFetching && !this.isSending;
  }

  private async whileSending<T>(work: () => Promise<T>): Promise<T> {
    this.isSending = true;
    const outcome = await this.whileBusy(work);
    this.isSending = false;
    return outcome;
  }

  private tell(text: string, onPress?: () => void): void {
    showMessage(this.texts.message, text, this.texts.iGotIt, () => this.closed || onPress?.());
  }

  async _applyLeave(): Promise<void> {
    if (!this.isReady()) return;
    Keyboard.dismiss();
    const { state: draft, formVisit } = this;
    const overlap = findOverlap(draft.formData, this.dataSource);
    if (overlap) return this.tell(fillIn(this.texts[overlap.warning], overlap));

    const { client } = this.begin();
    const { isStored, text } = await this.whileSending(() => sendLeave(client, draft));
    if (client.isCurrent())
      this.tell(this.texts[text], () => isStored && this.showSent(draft.formData.date, formVisit));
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
    this.after(delay, () => this.fetchList());
  }

  _deleteLeave(): void {
    if (!this.isReady()) return;
    Keyboard.dismiss();
    const { formVisit, texts } = this;
    const { id } = this.state.formData;
    const cancelRequest = async () => {
      const { client } = this.begin();
      const { ok } = await this.whileSending(() => deleteRequest(client, id));
      if (!client.isCurrent()) return;
      if (ok) this.tell(texts.deleteSuccess, () => this.closeAndReload(formVisit, reloadAfterCancel));
      else this.tell(texts.deleteFail);
    };
    this.isSending = true;
    showQuestion({
      title: texts.message,
      message: texts.doYouConfirm,
      buttons: [
        { text: texts.yes, onPress: () => void cancelRequest() },
        { text: texts.no, style: 'cancel', onPress: () => (this.isSending = false) },
      ],
    });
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
      <RequestForm
        draft={this.state}
        onChange={this.changeForm}
        onTemperature={(temperature) => this.setState({ temperature })}
        onPickDate={(field) => pickDate(this.root, formData, field, this.changeThisForm())}
        onPickPlace={() => pickPlace(this.language, formData, this.changeThisForm())}
        onPickPhoto={() => this._initUpdatePhoto()}
        onViewPhoto={this.viewPhoto}
        onSend={() => void this._applyLeave()}
        onDelete={() => this._deleteLeave()}
      />
    );
  }
}
