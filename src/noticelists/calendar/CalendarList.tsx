import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered, logResponse } from '../../api';
import { dateText } from '../../lib/dates';
import { compactMonth } from '../../lib/days';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { isStaff, ScreenBase, toggleCalendar } from '../../shell';
import type { DayMarkMap, ListFrameHandle } from '../../ui';
import { CalendarBox, CalendarToggle, grey, IconButton, ListFrame, touchSize } from '../../ui';
import { type CalendarEvent, getMonthlyList } from './calls';
import { dayOfMonth, dayRows } from './dayRows';
import { EventRow } from './EventRow';
import { langPack, orderNames } from './texts';

interface CalendarListState {
  /** The shown month, "202601". */
  yearMonth: string;
  /** The selected day; empty after a change of month. */
  date: string;
  dataSource: readonly CalendarEvent[];
  /** The days with a dot in the grid. */
  rawJSON: DayMarkMap;
  displayEmptyText: boolean;
  /** The last load got no response. */
  hasFailed: boolean;
}

/** The school's holidays and activities, month by month. */
export class CalendarList extends ScreenBase<'CalendarList', CalendarListState> {
  readonly screenName = 'CalendarList';

  private readonly list = createRef<ListFrameHandle>();
  /** What the school has sent for the shown month. */
  private events: readonly CalendarEvent[] = [];

  override state: CalendarListState = {
    yearMonth: compactMonth(dateText(new Date())),
    date: dateText(new Date()),
    dataSource: [],
    rawJSON: {},
    displayEmptyText: false,
    hasFailed: false,
  };

  static override headerOptions(navigation: ScreenNavigation<'CalendarList'>, { app }: ScreenContext): HeaderOptions {
    const { language, references } = app.state;
    const { isDescending, displayCalendar } = navigation.params;
    return {
      title: langPack[language].title,
      sideWidth: 2 * touchSize,
      right: (
        <>
          <IconButton
            name={isDescending ? 'arrow-down' : 'arrow-up'}
            label={orderNames[language][isDescending ? 'descending' : 'ascending']}
            color={grey.white}
            onPress={() => references.CalendarList?._toggleOrder()}
          />
          <CalendarToggle displayCalendar={displayCalendar} onPress={() => void toggleCalendar(app, navigation)} />
        </>
      ),
    };
  }

  override didMount(): void {
    void this._fetchData();
  }

  override refresh(): void {
    void this.loadMonth(this.state.yearMonth);
  }

  async _fetchData(yearMonth = this.state.yearMonth): Promise<void> {
    this.setState({ displayEmptyText: false, hasFailed: false });
    await this.whileBusy(() => this.loadMonth(yearMonth), 'isLoading');
  }

  private async loadMonth(yearMonth: string): Promise<void> {
    const { client, isStale } = this.begin('month');
    const response = await getMonthlyList(client, yearMonth);
    logResponse('CalendarListJSON', response);
    if (isStale()) return;

    this.events = dataOr(response, []) ?? this.events;
    this.setState({ hasFailed: isUnanswered(response) });
    this.showEvents(yearMonth);
  }

  private showEvents(yearMonth: string): void {
    const { member } = this.client();
    const schoolYear = isStaff(member) ? null : member.school_info;
    const dataSource = dayRows(this.events, { yearMonth, isDescending: this.params.isDescending, schoolYear });
    const rawJSON = Object.fromEntries(dataSource.map(({ start }) => [start, {}]));
    this.setState({ dataSource, rawJSON, displayEmptyText: dataSource.length === 0 });
  }

  _toggleOrder(): void {
    if (this.closed) return;
    this.navigation.setParams({ isDescending: !this.params.isDescending });
    this.showEvents(this.state.yearMonth);
    void this._fetchData();
  }

  private readonly onMonthChanged = (yearMonth: string): void => {
    this.list.current?.scrollToTop();
    this.after(0, () => {
      this.events = [];
      this.setState({ yearMonth, date: '', dataSource: [] });
      void this._fetchData(yearMonth);
    });
  };

  private readonly onCellSelected = (date: string): void => {
    this.after(0, () => {
      this.setState({ date });
      this.list.current?.scrollToRow(this.state.dataSource.findIndex(({ start }) => start === date));
    });
  };

  _renderItem(event: CalendarEvent) {
    const selected = dayOfMonth(event.start) === dayOfMonth(this.state.date);
    return <EventRow event={event} selected={selected} language={this.language} />;
  }

  render() {
    const { dataSource, rawJSON, displayEmptyText, hasFailed } = this.state;
    return (
      <View style={styles.page}>
        <CalendarBox
          screenHeight={this.root.screenHeight}
          displayCalendar={this.params.displayCalendar}
          dotMode="singleColor"
          data={rawJSON}
          onMonthChanged={this.onMonthChanged}
          onCellSelected={this.onCellSelected}
        />
        <ListFrame
          ref={this.list}
          rows={dataSource}
          renderRow={(event) => this._renderItem(event)}
          emptyText={displayEmptyText && langPack[this.language].noRecord}
          emptyPicture="calendar"
          onRetry={hasFailed && (() => void this._fetchData())}
          style={styles.list}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  list: { borderTopWidth: 1, borderColor: grey.line },
});
