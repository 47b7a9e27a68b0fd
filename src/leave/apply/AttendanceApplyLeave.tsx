import { Keyboard } from 'react-native';
import { rowsAfter } from '../../api';
import { getTemperatureList, type TemperatureRecord } from '../../attendance';
import { dateText } from '../../lib/dates';
import { compactMonth, firstDayOf, monthsBetween } from '../../lib/days';
import { fillIn } from '../../lib/languages';
import { sameId } from '../../lib/sameId';
import {
  type Client,
  type HeaderOptions,
  type Operation,
  type ScreenContext,
  type ScreenNavigation,
  tellFailure,
  unsentForms,
} from '../../shell';
import { grey, IconButton, showMessage, showQuestion } from '../../ui';
import { getOwnRequests } from '../calls';
import { StateTabs } from '../components/StateTabs';
import { blankForm, isNew } from '../form';
import { leaveHeader } from '../header';
import { firstState, LeaveScreen, type LeaveState } from '../LeaveScreen';
import { fetchAllPages, isListed, type Tab } from '../list';
import type { ListedRequest } from '../records';
import { OwnSending } from './components/OwnSending';
import { OwnRequestRow } from './components/OwnRequestRow';
import { RequestForm } from './components/RequestForm';
import { type OnChange, type PickedPhoto, pickDate, pickPhoto, pickPlace } from './pickers';
import { type Draft, draftOf, hasArrived, isEditable, openedDraft, overPresent } from './rules';
import { cancelLeave, type Outcome, sendLeave } from './sendLeave';
import { newLangPack } from './texts';

const tabs: Tab[] = ['all', 'accept', 'pending', 'reject'];

const untilBlankForm = 1000;
const reloadAfterSend = 1100;
const reloadAfterCancel = 550;

/** By the request that they change, or an empty id. */
const unsentDrafts = unsentForms<Draft>();

/** A child's leave requests, and the form in which the parent writes, changes and cancels them. */
export class AttendanceApplyLeave extends LeaveScreen<LeaveState & Draft> {
  readonly screenName = 'AttendanceApplyLeave';

  /** What the form held when it was opened. */
  private opened = draftOf(blankForm(dateText(new Date())));

  override state: LeaveState & Draft = { ...firstState('all', dateText(new Date())), ...this.opened };

  private healthSource: TemperatureRecord[] = [];
  /** What the list doesn't show yet. */
  private beingSent: Draft | null = null;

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
  }

  // The list

  protected fetchList(): void {
    if (!this.isFetching) void this._fetchLeaveDataSource();
  }

  /** Takes the place of a fetch that still runs. */
  async _fetchLeaveDataSource(): Promise<void> {
    const { client, isStale } = this.begin('requests');
    this.isFetching = true;
    const getPage = (offset: number) => getOwnRequests(client, offset);
    const response = await fetchAllPages({ getPage, isStale, onPage: () => this.hideBusy() });
    if (isStale()) return;
    this.endFetch(response);
    void this._fetchHealthDataSource();
  }

  async _fetchHealthDataSource(): Promise<void> {
    const { client, isStale } = this.begin('temperatures');
    const response = await getTemperatureList(client);
    if (isStale()) return;
    this.healthSource = rowsAfter(response, this.healthSource);
    this.followList();
  }

  protected resetChoices(): void {
    this.setState({ filterMode: 'all' });
  }

  protected _scrollToRow(): void {
    this.list.current?.scrollToRow(this.state.applySource.findIndex(({ date }) => date === this.state.date));
  }

  // The form

  _prepareForm(): void {
    if (!this.state.displayForm) this.openForm(draftOf(blankForm(this.firstDay())));
  }

  /** Of the month that the calendar shows, but never a day that has passed. */
  private firstDay(): string {
    const today = dateText(new Date());
    const { yearMonth } = this.state;
    return this.isCalendarShown && yearMonth > compactMonth(today) ? firstDayOf(yearMonth) : today;
  }

  private readonly openRequest = (request: ListedRequest): void => {
    if (this.state.displayForm) return;
    this.openForm(this.draftFor(request));
    if (request.approval_status === 'pending') this.fetchList();
  };

  private draftFor(request: ListedRequest): Draft {
    if (this.beingSent && sameId(this.beingSent.formData.id, request._id)) return this.beingSent;
    const declared = this.healthSource.find(({ date }) => date === request.date);
    return openedDraft(request, declared?.user_temperature);
  }

  /** The other parent may have changed the open request: until something is changed here, the form follows. */
  private followList(): void {
    const request = this.dataSource.find(({ _id }) => sameId(_id, this.state.formData.id));
    if (!this.isUntouched || !request || !isListed(request)) return;
    this.opened = this.draftFor(request);
    this.setState(this.takeUnsent(this.opened) ?? this.opened);
  }

  private openForm(draft: Draft): void {
    this.opened = draft;
    this.setState(this.takeUnsent(draft) ?? draft);
    this._toggleForm();
  }

  /** What an earlier form of this request could not send. */
  private takeUnsent(present: Draft): Draft | undefined {
    const { formData } = present;
    const unsent = isEditable(formData) ? unsentDrafts.take(this.client(), formData.id) : undefined;
    if (!unsent || !isNew(formData)) return unsent && overPresent(unsent, present);
    return hasArrived(unsent, this.dataSource) ? undefined : unsent;
  }

  override get hasUnsent(): boolean {
    const { formData, temperature, awaitedPhoto } = this.state;
    const isChanged =
      awaitedPhoto !== null ||
      JSON.stringify([formData, temperature]) !== JSON.stringify([this.opened.formData, this.opened.temperature]);
    return this.form !== null && !this.isRunning(this.form) && isChanged;
  }

  /** A form is open, with nothing in it that the person has entered or is sending. */
  private get isUntouched(): boolean {
    return this.form !== null && !this.isSending && !this.hasUnsent;
  }

  override refresh(): void {
    // A fetch that still runs may be older than what was sent.
    void this._fetchLeaveDataSource();
    // A blank form may have been left open overnight.
    const { formData } = this.state;
    if (!this.isUntouched || !isNew(formData) || formData.date >= dateText(new Date())) return;
    this.opened = draftOf(blankForm(this.firstDay()));
    this.setState(this.opened);
  }

  private readonly changeForm: OnChange = (change) =>
    this.setState(({ formData }) => ({ formData: { ...formData, ...change } }));

  /** For a picker, which may answer when its form has gone. */
  private changeThisForm(): OnChange {
    const { form } = this;
    Keyboard.dismiss();
    return (change) => this.isStillOpen(form) && this.changeForm(change);
  }

  _initUpdatePhoto(): void {
    const { form } = this;
    Keyboard.dismiss();
    pickPhoto(this.app, (picked) => void this.awaitPhoto(form, picked));
  }

  /** The phone may need a moment to hand a photo over, and the form isn't sent without it. */
  private async awaitPhoto(form: Operation | null, picked: Promise<PickedPhoto | undefined>): Promise<void> {
    if (!this.isStillOpen(form)) return;
    this.setState({ awaitedPhoto: picked });
    const photo = await this.whileBusy(() => picked);
    // A refused camera may answer before the state has the promise.
    this.setState((state) => {
      // It was taken back, or another form is open.
      if (state.awaitedPhoto !== picked) return null;
      const taken = photo && { photoName: photo.photoName, formData: { ...state.formData, file: photo.file } };
      return { ...state, awaitedPhoto: null, ...taken };
    });
  }

  /** Also while the phone has yet to hand it over: that may take minutes, or never end. */
  private readonly removePhoto = (): void => {
    this.setState({ awaitedPhoto: null });
    this.changeForm({ file: this.state.originalFormData.file });
  };

  // Sending and cancelling

  _applyLeave(): void {
    const { form, texts } = this;
    const { formData, originalFormData, temperature, originalTemperature, photoName, awaitedPhoto } = this.state;
    const draft = { formData, originalFormData, temperature, originalTemperature, photoName, awaitedPhoto };
    const { id, date } = formData;
    const today = dateText(new Date());
    Keyboard.dismiss();
    if (isNew(formData) && date < today)
      return showMessage(texts.message, fillIn(texts.todayWarn, { today }), texts.iGotIt);
    void this.send(
      form,
      async (client) => {
        this.beingSent = draft;
        const outcome = await sendLeave(client, draft);
        if (this.beingSent === draft) this.beingSent = null;
        if (!outcome.isDone && !this.isStillOpen(form)) unsentDrafts.keep(client, id, draft);
        // An earlier change that could not be sent is out of date.
        if (outcome.isDone && !isNew(formData)) unsentDrafts.take(client, id);
        return outcome;
      },
      () => this.showSent(date, form),
    );
  }

  /** Leads to the tab and the month in which the request stands. */
  private showSent(date: string, form: Operation | null): void {
    if (this.state.filterMode !== 'all') this.setState({ filterMode: 'pending' });
    this.closeAndReload(form, reloadAfterSend);
    const months = monthsBetween(this.state.yearMonth, date);
    if (this.isCalendarShown && months !== 0) this._calendar?._setMonthIndexByManual(months);
  }

  private closeAndReload(form: Operation | null, delay: number): void {
    this.showBusy();
    this.closeForm(form);
    this.after(delay, () => void this._fetchLeaveDataSource());
  }

  _deleteLeave(): void {
    const { form, texts } = this;
    const { id } = this.state.formData;
    Keyboard.dismiss();
    const cancelRequest = () =>
      void this.send(
        form,
        (client) => cancelLeave(client, id),
        () => this.closeAndReload(form, reloadAfterCancel),
      );
    showQuestion({
      title: texts.message,
      message: texts.doYouConfirm,
      buttons: [
        { text: texts.yes, onPress: cancelRequest },
        { text: texts.no, style: 'cancel' },
      ],
    });
  }

  /** Locks this form, and no other that is opened meanwhile. */
  private async send(
    form: Operation | null,
    request: (client: Client) => Promise<Outcome>,
    onDone: () => void,
  ): Promise<void> {
    if (form === null) return;
    // Not the form's own: a school year may have begun while it was open.
    const client = this.client();
    await this.unlessRunning(form, async () => {
      const { isDone, text } = await this.whileBusy(() => request(client));
      // Nothing in the form waits any more.
      if (isDone && form === this.form) this.opened = this.state;
      const { message, iGotIt } = this.texts;
      if (!isDone) tellFailure(client, text);
      else if (client.isCurrent()) showMessage(message, text, iGotIt, () => this.closed || onDone());
    });
    // The screen may have been left and opened again meanwhile.
    this.root.references.AttendanceApplyLeave?.refresh();
  }

  // Rendering

  protected renderBars() {
    const stacked = this.language === 'english';
    return (
      <StateTabs
        tabs={tabs}
        selected={this.state.filterMode}
        counter={this.counter}
        stacked={stacked}
        onChoose={this.chooseTab}
      />
    );
  }

  protected _renderDataSource(request: ListedRequest) {
    return <OwnRequestRow request={request} isSelected={request.date === this.state.date} onPress={this.openRequest} />;
  }

  protected renderForm() {
    const { formData } = this.state;
    return (
      <OwnSending isOwn={!this.isSending || (this.form !== null && this.isRunning(this.form))}>
        <RequestForm
          draft={this.state}
          onChange={this.changeForm}
          onTemperature={(temperature) => this.setState({ temperature })}
          onPickDate={(field) => pickDate(this.root, () => this.state.formData, field, this.changeThisForm())}
          onPickPlace={() => pickPlace(this.language, formData, this.changeThisForm())}
          onPickPhoto={() => this._initUpdatePhoto()}
          onRemovePhoto={this.removePhoto}
          onViewPhoto={this.viewPhoto}
          onSend={() => this._applyLeave()}
          onDelete={() => this._deleteLeave()}
        />
      </OwnSending>
    );
  }
}
