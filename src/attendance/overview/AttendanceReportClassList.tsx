import { createRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { type Id, isUnanswered, rowsAfter } from '../../api';
import { dateText } from '../../lib/dates';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { ScreenBase } from '../../shell';
import {
  CalendarBox,
  FilterBar,
  FilterButton,
  grey,
  ListFrame,
  type ListFrameHandle,
  showActionSheet,
  showQuestion,
} from '../../ui';
import { getClassList } from '../calls';
import { Legend } from '../components/Legend';
import { BottomStrip, TotalsLine } from '../components/StatusColumns';
import type { ClassAttendanceSummary } from '../records';
import { type AttendanceStatus, type CountView, countViews } from '../statuses';
import { ClassRow, type ClassTaps } from './components/ClassRow';
import { ColumnHeading, labelShare } from './components/ColumnHeading';
import { Shares } from './components/Shares';
import { SummaryBar } from './components/SummaryBar';
import { type DaySummary, listClasses, type ListedClass, summarise } from './countClasses';
import { overviewHeader } from './header';
import { openListQuestion } from './questions';
import { langPack } from './texts';

/** Each holds the text of its choice. */
type Filters = Record<'classTypeSelected' | 'gradeSelected' | 'sessionSelected', string>;

interface OverviewState extends Filters, DaySummary {
  date: string;
  dataSource: ListedClass[];
  /** The filters' options, from the first successful load. */
  classTypeNames: string[];
  gradeNames: string[];
  isRefreshing: boolean;
  displayEmptyText: boolean;
  /** The last load got no response. */
  hasFailed: boolean;
  displayKnowMore: boolean;
  displayBottomPieChart: boolean;
}

type Direction = 'show' | 'hide';

const beforeLoading = 350;
const beforeFolding = 550;
const foldTime = 350;

/** The school's attendance on one day, class by class. */
export class AttendanceReportClassList extends ScreenBase<'AttendanceReportClassList', OverviewState> {
  readonly screenName = 'AttendanceReportClassList';

  override state: OverviewState = {
    ...summarise([]),
    date: dateText(new Date()),
    dataSource: [],
    classTypeNames: [],
    gradeNames: [],
    classTypeSelected: this.texts.allClassTypes,
    gradeSelected: this.texts.allGrades,
    sessionSelected: this.texts.arrivalAndLeave,
    isRefreshing: false,
    displayEmptyText: false,
    hasFailed: false,
    displayKnowMore: false,
    displayBottomPieChart: false,
  };

  /** The classes on the days that have been loaded. */
  private readonly days = new Map<string, ClassAttendanceSummary[]>();
  private readonly list = createRef<ListFrameHandle>();
  private readonly openChartHeight = Math.trunc(this.root.screenHeight / 5 + 30);
  /** The diameter of every donut. */
  private readonly staticPieChartHeight = Math.trunc(this.root.screenHeight / 5 - 40);
  /** Of the classes' donut boxes, and of the summary's. */
  private readonly dynamicPieChartHeight = new Animated.Value(this.openChartHeight);
  private readonly dynamicPieChartHeight2 = new Animated.Value(0);
  /** Whether the classes' boxes are open, or on their way there. */
  private chartsOpen = true;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return overviewHeader(app);
  }

  private get texts() {
    return langPack[this.language];
  }

  private get view(): CountView {
    return countViews[this.state.sessionSelected === this.texts.arrivalAndLeave ? 'arrivalAndLeave' : 'arrivalOnly'];
  }

  override didMount(): void {
    this.reload();
  }

  override refresh(): void {
    void this._fetchGroupData(true);
  }

  override didUpdate(): void {
    const { displayPieChart } = this.root;
    if (displayPieChart === this.chartsOpen) return;
    this.chartsOpen = displayPieChart;
    this._togglePieChart(displayPieChart ? 'show' : 'hide');
  }

  // Loading

  private readonly reload = (): void => this.setState({ isRefreshing: true }, this.loadSoon);

  private readonly loadSoon = (): void => void this.after(beforeLoading, () => void this._fetchGroupData());

  /** A quiet load leaves the calendar as it is. */
  async _fetchGroupData(isQuiet = false): Promise<void> {
    if (this.closed) return;
    const { client, isStale } = this.begin('classes');
    const { date } = this.state;
    const response = await getClassList(client, date);
    if (isStale()) return;

    const rows = rowsAfter(response, this.days.get(date) ?? []);
    this.days.set(date, rows);
    const { allClassTypes, allGrades } = this.texts;
    const { classTypeSelected, gradeSelected, classTypeNames } = this.state;
    const classType = classTypeSelected === allClassTypes ? null : classTypeSelected;
    const grade = gradeSelected === allGrades ? null : gradeSelected;
    this.setState({ hasFailed: isUnanswered(response) });
    if (!response.ok && rows.length === 0)
      return this.setState({ isRefreshing: false, dataSource: [], displayEmptyText: true });
    const dataSource = listClasses(rows, { classType, grade, view: this.view });

    if (classTypeNames.length === 0) {
      this.setState({
        classTypeNames: [...new Set([allClassTypes, ...dataSource.map((row) => row.classTypeName)])],
        gradeNames: [...new Set([allGrades, ...dataSource.map((row) => row.gradeName)])],
      });
    }
    this.setState({ ...summarise(dataSource), dataSource, isRefreshing: false, displayEmptyText: !dataSource.length });
    if (!isQuiet) this.after(beforeFolding, () => this.app.merge({ displayCalendar: false }));
  }

  readonly onCellSelected = (date: string): void => {
    this.list.current?.scrollToTop();
    // The last day's classes and totals would stand under this one, and lead to its pupils.
    const cleared = { ...summarise([]), dataSource: [], displayEmptyText: false, hasFailed: false };
    this.setState(
      (state) => ({ ...state, ...(date !== state.date && cleared), date, isRefreshing: true }),
      () => void this._fetchGroupData(),
    );
  };

  private showOptions(filter: keyof Filters, options: readonly string[]): void {
    showActionSheet({
      title: this.texts.pleaseSelect,
      options: [...options, this.texts.cancel],
      cancelIndex: options.length,
      onChoose: (index) => {
        const choice = options[index];
        if (choice !== undefined)
          this.setState((state) => ({ ...state, [filter]: choice, isRefreshing: true }), this.loadSoon);
      },
    });
  }

  // The ways to the pupils

  /** Asks, then opens the pupils with these statuses in all listed classes. */
  readonly _setStateSelected = (display: readonly AttendanceStatus[]): void => {
    this.ask(display, this.texts.allClasses, () =>
      this.openPupils(this.state.classIds, this.state.classNames, display),
    );
  };

  private readonly classTaps: ClassTaps = {
    open: (row, display) => this.openPupils([row.class_id], [row.class_name], display),
    askToOpen: (row, column) => this.ask([column[0]], row.class_name, () => this.classTaps.open(row, column)),
  };

  private ask(named: readonly AttendanceStatus[], className: string, onPress: () => void): void {
    const { alertTitle, yes, no } = this.texts;
    const message = openListQuestion(named, className, this.language);
    showQuestion({
      title: alertTitle,
      message,
      buttons: [
        { text: yes, onPress },
        { text: no, style: 'cancel' },
      ],
    });
  }

  private openPupils(classId: Id[], className: string[], display: readonly AttendanceStatus[]): void {
    this.navigation.navigate('AttendanceReportRecordByClass', {
      ...this.params,
      classId,
      className,
      date: this.state.date,
      display,
      mode: 'display',
      orderBy: this.texts.orderByDefault,
      displayOrderByActionSheet: false,
      batchSaveAction: 'none',
      exit: false,
      callBy: this,
    });
  }

  // The donut boxes

  _togglePieChart(direction: Direction): void {
    this.fold(this.dynamicPieChartHeight, direction).start(
      ({ finished }) => finished && this.list.current?.scrollToTop(),
    );
  }

  _togglePieChart2(direction: Direction): void {
    this.fold(this.dynamicPieChartHeight2, direction).start();
  }

  private fold(height: Animated.Value, direction: Direction) {
    const toValue = direction === 'show' ? this.openChartHeight : 0;
    return Animated.timing(height, { toValue, duration: foldTime, useNativeDriver: false });
  }

  private readonly toggleSummary = (): void => {
    const open = !this.state.displayBottomPieChart;
    this.setState({ displayBottomPieChart: open }, () => this._togglePieChart2(open ? 'show' : 'hide'));
  };

  // Rendering

  _renderClassListItem(row: ListedClass, index: number) {
    return (
      <ClassRow
        row={row}
        position={index + 1}
        view={this.view}
        showsChart={this.root.displayPieChart}
        chartHeight={this.dynamicPieChartHeight}
        diameter={this.staticPieChartHeight}
        taps={this.classTaps}
      />
    );
  }

  render() {
    const { root, state, texts, view } = this;
    const filterButton = (filter: keyof Filters, options: readonly string[]) => (
      <FilterButton singleLine label={state[filter]} onPress={() => this.showOptions(filter, options)} />
    );
    return (
      <View style={styles.page}>
        <CalendarBox
          screenHeight={root.screenHeight}
          displayCalendar={root.displayCalendar}
          dotMode="noDot"
          dateTitleWhenHidden
          todayColor="rgba(66,134,244,1)"
          selectedColor="darkorange"
          onCellSelected={this.onCellSelected}
        />
        <FilterBar style={styles.filters}>
          {filterButton('classTypeSelected', state.classTypeNames)}
          {filterButton('gradeSelected', state.gradeNames)}
          {filterButton('sessionSelected', [texts.arrivalAndLeave, texts.arrivalOnly])}
        </FilterBar>
        <ColumnHeading view={view} onPress={this._setStateSelected} />
        <ListFrame
          ref={this.list}
          rows={state.dataSource}
          renderRow={(row, index) => this._renderClassListItem(row, index)}
          emptyText={state.displayEmptyText && texts.noRecord}
          emptyPicture="attendanceReport"
          onRetry={state.hasFailed && this.reload}
          refreshing={state.isRefreshing}
          onRefresh={this.loadSoon}
          pullLook={{ title: texts.pullToRefresh }}
        />
        {(state.dataSource.length > 0 || (state.displayEmptyText && !state.hasFailed)) && (
          <View testID="summary" style={{ backgroundColor: root.themeColor }}>
            <SummaryBar open={state.displayBottomPieChart} onPress={this.toggleSummary} />
            <TotalsLine
              labelShare={labelShare}
              view={view}
              totals={state.totals}
              total={state.total_total}
              fontSize={12}
            />
            <Shares
              isSummary
              view={view}
              counts={state.totals}
              total={state.total_total}
              open={state.displayBottomPieChart}
              height={this.dynamicPieChartHeight2}
              diameter={this.staticPieChartHeight}
              onFollowUp={() => this._setStateSelected(['no_roll_call'])}
            />
          </View>
        )}
        <BottomStrip />
        {state.displayKnowMore && <Legend onClose={() => this.setState({ displayKnowMore: false })} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  filters: { height: 52 },
});
