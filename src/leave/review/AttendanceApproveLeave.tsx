import { type Id, isLost } from '../../api';
import { compactMonth } from '../../lib/days';
import { sameId } from '../../lib/sameId';
import { type HeaderOptions, type ScreenContext, type ScreenNavigation, tellUnknownOutcome } from '../../shell';
import { showMessage } from '../../ui';
import { getSchoolRequests, sendDecision } from '../calls';
import { StateTabs } from '../components/StateTabs';
import { formOf, isSick } from '../form';
import { leaveHeader } from '../header';
import { firstState, LeaveScreen, type LeaveState } from '../LeaveScreen';
import { fetchAllPages } from '../list';
import { type ApprovalState, approvalStates, type LeaveRequest, type ListedRequest } from '../records';
import { splitTemperature } from '../remark';
import { ClassFilterBar } from './components/ClassFilterBar';
import { ReviewForm } from './components/ReviewForm';
import { SchoolRequestRow } from './components/SchoolRequestRow';
import { _getParentPhone, type Directory, fetchDirectory, noDirectory } from './lookUps';
import { type ClassFilter, narrow } from './rules';
import { newLangPack } from './texts';

type ReviewState = LeaveState & Directory & ClassFilter & { parentPhone: string };

const untilScroll = 1000;
const reloadAfterDecision = 1000;

/** The school's leave requests of this year, for staff to accept, reject, or put back to pending. */
export class AttendanceApproveLeave extends LeaveScreen<ReviewState> {
  readonly screenName = 'AttendanceApproveLeave';

  override state: ReviewState = {
    ...firstState('pending', this.today),
    ...noDirectory,
    selectedGrade: null,
    selectedClass: null,
    parentPhone: '',
  };

  /** The opening of the form whose decision is on its way or stored: it takes no second one. */
  private decidedVisit: object | null = null;

  static override headerOptions(
    { params }: ScreenNavigation<'AttendanceApproveLeave'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const { language } = app.state;
    const screen = () => app.state.references.AttendanceApproveLeave;
    return leaveHeader({ title: newLangPack[language].title, language, params, screen });
  }

  override didMount(): void {
    void this.whileBusy(() => this._fetchFilterSource());
  }

  // The list

  async _fetchFilterSource(): Promise<void> {
    await this.loadDirectory();
    if (this.hasDirectory && !this.closed) this.fetchList();
    else this.setState({ hasFailed: true });
  }

  private get hasDirectory(): boolean {
    return this.state.classSource.length > 0;
  }

  private async loadDirectory(): Promise<void> {
    const operation = this.begin('directory');
    const directory = await fetchDirectory(operation);
    if (!operation.isStale()) await this.setStateAsync(directory);
  }

  protected fetchList(): void {
    if (this.isFetching) return;
    void this._fetchDataSource();
    // Filters and phone numbers need it: where it has failed, a reload of the list tries again.
    if (!this.hasDirectory) void this.loadDirectory();
  }

  /** Takes the place of a fetch that still runs. */
  async _fetchDataSource(): Promise<void> {
    const { client, isStale } = this.begin('requests');
    this.showBusy();
    this.beginFetch();
    const getPage = (offset: number) => getSchoolRequests(client, offset);
    const response = await fetchAllPages({ getPage, isStale, since: client.member.school_info.year_start_date });
    if (isStale()) return;
    this.endFetch(response);
    this.after(untilScroll, () => this._scrollToRow());
  }

  protected override inScope(): readonly LeaveRequest[] {
    return narrow(this.dataSource, this.state, this.state.classSource);
  }

  private readonly chooseFilter = (filter: ClassFilter): void => {
    this.setState(filter);
    this.chooseTab('pending');
  };

  protected resetChoices(): void {
    this.setState({ date: this.today, yearMonth: compactMonth(this.today), filterMode: 'pending' });
    if (!this.isCalendarShown) this._calendar?.showToday();
  }

  protected _scrollToRow(): void {
    const { applySource, date, yearMonth } = this.state;
    if (compactMonth(date) !== yearMonth) return;
    this.list.current?.scrollToRow(applySource.findIndex((request) => request.date === date));
  }

  // The form

  private readonly openRequest = (request: ListedRequest): void => void this.lookUpAndOpen(request);

  private async lookUpAndOpen(request: ListedRequest): Promise<void> {
    const { client, isStale } = this.begin('phone');
    const parentPhone = await this.whileBusy(() => _getParentPhone(client, request, this.state.selectedYear));
    if (isStale() || this.state.displayForm) return;
    const { remark, temperature } = isSick(request)
      ? splitTemperature(request.remark)
      : { remark: request.remark, temperature: '' };
    this.setState({ parentPhone, temperature, formData: formOf(request, remark) });
    this._toggleForm();
  }

  async _handleApplication(action: ApprovalState): Promise<void> {
    const visit = this.formVisit;
    if (visit === null || visit === this.decidedVisit) return;
    const { id } = this.state.formData;
    await this.unlessRunning(`decide ${id}`, async () => {
      this.decidedVisit = visit;
      const { client } = this.begin();
      const response = await this.whileBusy(() => sendDecision(client, id, action));
      const isDone = response.ok || (isLost(response) && (await this.isDecided(id, action)));
      if (!isDone && visit === this.decidedVisit) this.decidedVisit = null;
      if (!client.isCurrent()) return;
      if (!isDone && isLost(response)) return tellUnknownOutcome(client);
      const { message, updateSuccess, updateFail, iGotIt } = newLangPack[this.language];
      showMessage(message, isDone ? updateSuccess : updateFail, iGotIt, () => isDone && this.closeAndReload(visit));
    });
  }

  /** Reads the list anew: it tells what became of a decision whose response was lost. */
  private async isDecided(id: Id, action: ApprovalState): Promise<boolean> {
    await this._fetchDataSource();
    return this.dataSource.some((request) => sameId(request._id, id) && request.approval_status === action);
  }

  private closeAndReload(visit: object): void {
    if (this.isStillOpen(visit)) this.setState({ temperature: '' });
    const release = this.holdBusy();
    this.after(reloadAfterDecision, () => {
      this.closeForm(visit);
      void this._fetchDataSource();
      release();
    });
  }

  // Rendering

  protected renderBars() {
    const { state } = this;
    return (
      <>
        <ClassFilterBar filter={state} directory={state} onChoose={this.chooseFilter} />
        <StateTabs
          tabs={approvalStates}
          selected={state.filterMode}
          counter={state.counter}
          onChoose={this.chooseTab}
        />
      </>
    );
  }

  protected _renderDataSource(request: ListedRequest) {
    const isSelected = request.date === this.state.date;
    return <SchoolRequestRow request={request} isSelected={isSelected} onPress={this.openRequest} />;
  }

  protected renderForm() {
    const { formData, temperature, parentPhone } = this.state;
    return (
      <ReviewForm
        form={formData}
        temperature={temperature}
        parentPhone={parentPhone}
        onViewPhoto={this.viewPhoto}
        onDecide={(action) => void this._handleApplication(action)}
      />
    );
  }
}
