import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isUnanswered, logResponse, rowsAfter } from '../../api';
import { dateText } from '../../lib/dates';
import { compactMonth } from '../../lib/days';
import { rnLog } from '../../platform/log';
import type { HeaderOptions, Operation, ScreenContext, ScreenNavigation } from '../../shell';
import { ScreenBase, toggleCalendar } from '../../shell';
import {
  CalendarBox,
  CalendarToggle,
  grey,
  IconButton,
  ListFrame,
  type ListFrameHandle,
  showActionSheet,
  space,
  touchSize,
} from '../../ui';
import { getConfig, getListByUser } from '../calls';
import type { AttendanceEventRow } from '../records';
import { DayRow } from './components/DayRow';
import { CalendarBar, TotalsBar } from './components/MonthBars';
import { type AttendanceMonth, groupMonth, type ListedDay, showsTimes } from './groupMonth';
import { langPack } from './texts';

interface AttendanceListState extends AttendanceMonth {
  isRefreshing: boolean;
  dictionary: { show_leave: string };
  /** "202403" */
  yearMonth: string;
  /** The selected day. */
  date: string;
  /** A position in `statusList`. */
  statusSelected: number;
  displayEmptyText: boolean;
  /** The last load got no response, and nothing is held of this month. */
  hasFailed: boolean;
}

/** All days, then the day groups in their order. */
const statusList = [
  'allStatuses',
  'ontime2',
  'late2',
  'earlyLeave2',
  'lateEarlyLeave2',
  'sickLeave2',
  'personalLeave2',
  'absence2',
] as const;

const pause = 550;

/** A child's attendance, month by month. */
export class AttendanceList extends ScreenBase<'AttendanceList', AttendanceListState> {
  readonly screenName = 'AttendanceList';

  override state: AttendanceListState = {
    ...groupMonth([], 0),
    isRefreshing: false,
    dictionary: { show_leave: 'Y' },
    yearMonth: compactMonth(dateText(new Date())),
    date: dateText(new Date()),
    statusSelected: 0,
    displayEmptyText: false,
    hasFailed: false,
  };

  /** The events of the months that have been loaded. */
  private readonly months = new Map<string, AttendanceEventRow[]>();
  private readonly list = createRef<ListFrameHandle>();

  static override headerOptions(navigation: ScreenNavigation<'AttendanceList'>, { app }: ScreenContext): HeaderOptions {
    const texts = langPack[app.state.language];
    const showFilter = () => app.state.references.AttendanceList?.showFilter();
    return {
      title: texts.title,
      rightWidth: 2 * touchSize,
      right: (
        <>
          <CalendarToggle
            displayCalendar={navigation.params.displayCalendar}
            onPress={() => void toggleCalendar(app, navigation)}
          />
          <IconButton name="funnel-outline" label={texts.filter} size={22} color={grey.white} onPress={showFilter} />
        </>
      ),
    };
  }

  override didMount(): void {
    this.reload();
  }

  override refresh(): void {
    void this._fetchGroupData();
  }

  private readonly reload = (): void => {
    this.setState({ isRefreshing: true });
    this.after(pause, () => void this._fetchGroupData());
  };

  async _fetchGroupData(): Promise<void> {
    const load = this.begin('month');
    await Promise.all([this.getDictionary(load), this.getListData(load)]);
  }

  private async getDictionary({ client, isStale }: Operation): Promise<void> {
    const response = await getConfig(client);
    logResponse('getDictionary', response);
    if (response.ok && !isStale()) this.setState({ dictionary: response.data });
  }

  private async getListData({ client, isStale }: Operation): Promise<void> {
    const { yearMonth } = this.state;
    const response = await getListByUser(client, yearMonth);
    if (response.whole) rnLog('getListByUser', response.whole.data);
    if (isStale()) return;
    const rows = rowsAfter(response, this.months.get(yearMonth) ?? []);
    this.months.set(yearMonth, rows);
    const month = groupMonth(rows, this.state.statusSelected);
    const hasFailed = isUnanswered(response);
    this.setState({ ...month, isRefreshing: false, displayEmptyText: month.dataSource.length === 0, hasFailed });
    if (!hasFailed || rows.length > 0) return;
    this.after(pause, () => isStale() || this.navigation.setParams({ displayCalendar: false }));
  }

  showFilter(): void {
    const texts = langPack[this.language];
    this.list.current?.scrollToTop();
    showActionSheet({
      title: texts.pleaseSelect,
      options: [...statusList.map((key) => texts[key]), texts.cancel],
      cancelIndex: statusList.length,
      onChoose: (statusSelected) => {
        if (statusSelected < statusList.length) this.setState({ statusSelected }, this.reload);
      },
    });
  }

  readonly onMonthChanged = (yearMonth: string): void => {
    this.list.current?.scrollToTop();
    this.after(0, () => {
      // The last month's days and totals would stand under this one.
      const month = groupMonth(this.months.get(yearMonth) ?? [], this.state.statusSelected);
      const change = { ...month, yearMonth, isRefreshing: true, displayEmptyText: false, hasFailed: false };
      this.setState(change, () => void this._fetchGroupData());
    });
  };

  readonly onCellSelected = (date: string): void => {
    const scrollToDay = () =>
      this.list.current?.scrollToRow(this.state.dataSource.findIndex((day) => day.date === date));
    this.after(0, () => this.setState({ date }, scrollToDay));
  };

  _renderClassListItem(day: ListedDay) {
    const hasTimes = showsTimes(this.root.asyncStorage.school_id);
    const { date, dictionary } = this.state;
    return (
      <DayRow
        day={day}
        selected={day.date === date}
        showsArrival={hasTimes}
        showsLeaving={hasTimes && dictionary.show_leave === 'Y'}
      />
    );
  }

  render() {
    const { state } = this;
    const texts = langPack[this.language];
    const open = this.params.displayCalendar !== false;
    return (
      <View style={styles.page}>
        <CalendarBox
          screenHeight={this.root.screenHeight}
          displayCalendar={open}
          data={state.rawData}
          onMonthChanged={this.onMonthChanged}
          onCellSelected={this.onCellSelected}
        />
        <CalendarBar open={open} onPress={() => this.navigation.setParams({ displayCalendar: !open })} />
        {(state.dataSource.length > 0 || (state.displayEmptyText && !state.hasFailed)) && (
          <TotalsBar summary={state.summary} />
        )}
        <ListFrame
          ref={this.list}
          rows={state.dataSource}
          renderRow={(day) => this._renderClassListItem(day)}
          emptyText={state.displayEmptyText && texts.noRecord}
          emptyPicture="attendance"
          onRetry={state.hasFailed && this.reload}
          paddingBottom={space.s}
          refreshing={state.isRefreshing}
          onRefresh={this.reload}
          pullLook={{ title: texts.pullToRefresh }}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#DDD' } });
