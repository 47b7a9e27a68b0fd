import { createRef } from 'react';
import { Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { isUnanswered, logResponse, type RequestOptions } from '../../api';
import { dateText } from '../../lib/dates';
import { compactMonth, firstDayOf } from '../../lib/days';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { ScreenBase, shortTimeout, tellFailure, tellUnknownOutcome, toggleCalendar } from '../../shell';
import {
  CalendarBox,
  CalendarToggle,
  type DayMarkMap,
  FormPage,
  LoadFailure,
  showQuestion,
  showToast,
  space,
} from '../../ui';
import { getTemperatureList } from '../calls';
import type { TemperatureRecord } from '../records';
import { DayPanel, SubmitBlock } from './components/DayPanel';
import { TemperatureField } from './components/TemperatureField';
import { declareTemperature } from './declareTemperature';
import { isUnreasonable, takenRecords, typedTemperature } from './rules';
import { langPack } from './texts';

interface HealthListState {
  today: string;
  /** The selected day. */
  date: string;
  /** "202403" */
  yearMonth: string;
  /** False while the screen is rebuilt for a new day: the calendar reads `today` only once. */
  canRender: boolean;
  temperature: string;
  /** The shown month got no response, so nobody knows what was declared. */
  hasFailed: boolean;
  /** The shown month's declarations, and their marks for the calendar. */
  dataSource: TemperatureRecord[];
  rawJSON: DayMarkMap;
}

const startOf = (today: string) => ({
  today,
  date: today,
  yearMonth: compactMonth(today),
  canRender: true,
  temperature: '',
  hasFailed: false,
});

const pause = 550;
const toastTime = 2000;
const photoTooLarge = 105;

/** Declares today's body temperature, and shows those of earlier days. */
export class HealthList extends ScreenBase<'HealthList', HealthListState> {
  readonly screenName = 'HealthList';

  override state: HealthListState = { ...startOf(dateText(new Date())), dataSource: [], rawJSON: {} };

  private readonly page = createRef<ScrollView>();
  private isWarning = false;
  /** What is known of each month. The screen keeps to it where the list can't be had. */
  private readonly months = new Map<string, TemperatureRecord[]>();
  private readonly declared: TemperatureRecord[] = [];

  static override headerOptions(navigation: ScreenNavigation<'HealthList'>, { app }: ScreenContext): HeaderOptions {
    const toggle = () => void toggleCalendar(app, navigation);
    return {
      title: langPack[app.state.language].title2,
      right: <CalendarToggle displayCalendar={navigation.params.displayCalendar} onPress={toggle} />,
    };
  }

  private get texts() {
    return langPack[this.language];
  }

  override didMount(): void {
    this.fetchData();
  }

  override refresh(): void {
    this._checkTime();
  }

  /** Rebuilds the screen when the date has moved on, and else looks what was declared meanwhile. */
  _checkTime(): void {
    const today = dateText(new Date());
    if (!this.state.canRender) return;
    if (today === this.state.today) return void this.loadMonth();
    const rebuild = () => {
      this.setState({ canRender: false });
      this.after(pause, () => this.setState(startOf(today), this.fetchData));
    };
    showToast({ kind: 'info', text: this.texts.pageReload, duration: toastTime, onShow: rebuild });
  }

  // The month

  private readonly fetchData = (): void => void this._fetchData();

  async _fetchData(): Promise<void> {
    if (!this.closed) await this.whileBusy(() => this.loadMonth(), 'isLoading');
  }

  /** Resolves with what the school has of a month, whatever the screen shows by then; undefined when it can't be had. */
  private async loadMonth(yearMonth = this.state.yearMonth, options?: RequestOptions) {
    const { client, isStale } = this.begin(`records ${yearMonth}`);
    const response = await getTemperatureList(client, yearMonth, options);
    logResponse('fetchDataJson', response);
    const records = response.ok ? takenRecords(response.data.rows, client.member.school_info) : undefined;
    if (isStale()) return records;
    if (records) this.months.set(yearMonth, records);
    if (yearMonth === this.state.yearMonth) {
      this.setState({
        hasFailed: isUnanswered(response) && this.recordsOf(yearMonth).length === 0 && !this.months.has(yearMonth),
      });
      this._setData(this.recordsOf(yearMonth));
    }
    return records;
  }

  /** What is known of a month, with what was declared here: the school's list may follow later. */
  private recordsOf(yearMonth: string): TemperatureRecord[] {
    const listed = this.months.get(yearMonth) ?? [];
    const isMissing = ({ start }: TemperatureRecord) =>
      compactMonth(start) === yearMonth && !listed.some((row) => row.start === start);
    return [...listed, ...this.declared.filter(isMissing)];
  }

  _setData(dataSource: TemperatureRecord[]): void {
    this.setState({ dataSource, rawJSON: Object.fromEntries(dataSource.map(({ start }) => [start, {}])) });
  }

  readonly onMonthChanged = (yearMonth: string): void => {
    this.page.current?.scrollTo({ y: 0 });
    const { today } = this.state;
    const date = yearMonth === compactMonth(today) ? today : firstDayOf(yearMonth);
    this.after(0, () =>
      this.setState({ yearMonth, date, dataSource: [], hasFailed: false, temperature: '' }, this.fetchData),
    );
  };

  readonly onCellSelected = (date: string): void => void this.after(0, () => this.setState({ date, temperature: '' }));

  // The declaration

  /** Warns of a temperature that nobody has, and says whether it did. Leaving the field and submitting both ask. */
  private warnIfUnreasonable(): boolean {
    if (!isUnreasonable(this.state.temperature)) return false;
    if (this.isWarning || this.closed) return true;
    this.isWarning = true;
    const onPress = () => this.setState({ temperature: '' }, () => (this.isWarning = false));
    const { message, wrongTemperature, iGotIt } = this.texts;
    showQuestion({ title: message, message: wrongTemperature, buttons: [{ text: iGotIt, onPress }] });
    return true;
  }

  private readonly leaveField = (): void => {
    if (!this.warnIfUnreasonable()) this.navigation.setParams({ displayCalendar: true });
  };

  private readonly confirm = (): void => {
    Keyboard.dismiss();
    if (this.warnIfUnreasonable()) return;
    const { message, confirmation, yes, no } = this.texts;
    showQuestion({
      title: message,
      message: confirmation,
      buttons: [
        { text: yes, onPress: () => void this.unlessRunning('declare', () => this._submitData()) },
        { text: no, style: 'cancel' },
      ],
    });
  };

  async _submitData(): Promise<void> {
    const { date, temperature } = this.state;
    // A new day may have emptied the form while the confirmation was open.
    if (temperature === '') return;
    const { client } = this.begin();
    const { texts } = this;
    let failure = texts.uploadFailure;
    const outcome = await this.whileBusy(() =>
      declareTemperature(client, { date, temperature }, (response) => {
        logResponse('uploadResponseJson', response);
        if (response.result === photoTooLarge) failure = texts.imageOversize;
      }),
    );
    if (outcome === 'unknown') return tellUnknownOutcome(client);
    if (outcome === 'failed') return tellFailure(client, failure);
    this.noteDeclared({ start: date, date, user_temperature: temperature, covid_quick_test: 'NA' });
    // The school may keep the day's first declaration alone, and the other parent may have made that one. The screen may
    // show another month by now, or have been left. The outcome waits for this.
    const records = await this.whileBusy(() => this.loadMonth(compactMonth(date), shortTimeout), 'isLoading');
    const stored = records?.flatMap((row) => (row.start === date ? Number(row.user_temperature) : [])) ?? [];
    if (stored.length > 0 && !stored.includes(Number(temperature))) return tellFailure(client, failure);
    if (!client.isCurrent()) return;
    const onShow = () => this.setState({ temperature: '' });
    showToast({ kind: 'success', text: texts.uploadSuccess, duration: toastTime, onShow });
  }

  /** Shows it at once, also when the list can't be read again. */
  private noteDeclared(record: TemperatureRecord): void {
    this.declared.push(record);
    this._setData(this.recordsOf(this.state.yearMonth));
  }

  // Rendering

  _renderItem(record: TemperatureRecord, index: number) {
    return (
      <DayPanel key={index} heading={this.texts.information} headingColor="#2688b5" date={record.start}>
        <TemperatureField value={record.user_temperature} />
      </DayPanel>
    );
  }

  _renderEmptyItem() {
    const { date, today, temperature } = this.state;
    if (date !== today) {
      return (
        <DayPanel key="nothing" heading={this.texts.noInformation} date="">
          <TemperatureField value="" />
        </DayPanel>
      );
    }
    return (
      <DayPanel key="form" heading={this.texts.pleaseFill} date={date} dateNote={this.texts.autofill}>
        <TemperatureField
          value={temperature}
          typing={{ rule: typedTemperature, onChange: (typed) => this.setState({ temperature: typed }) }}
          onFocus={() => this.navigation.setParams({ displayCalendar: false })}
          onBlur={this.leaveField}
        />
        <SubmitBlock enabled={temperature !== ''} onPress={this.confirm} />
      </DayPanel>
    );
  }

  render() {
    const { root, state } = this;
    if (!state.canRender) return <View style={styles.page} />;
    const { displayCalendar } = this.params;
    const listData = state.dataSource.filter(({ start }) => start === state.date);
    return (
      <View style={styles.page}>
        <CalendarBox
          screenHeight={root.screenHeight}
          displayCalendar={displayCalendar}
          today={state.today}
          dotMode="singleColor"
          data={state.rawJSON}
          onMonthChanged={this.onMonthChanged}
          onCellSelected={this.onCellSelected}
        />
        {displayCalendar !== false && <View style={[styles.line, { backgroundColor: root.lightDarkThemeColor }]} />}
        {state.hasFailed ? (
          <LoadFailure what="list" onRetry={this.fetchData} />
        ) : (
          <FormPage
            ref={this.page}
            sideMargin={space.m}
            bounces={false}
            style={styles.page}
            contentContainerStyle={styles.content}
          >
            {listData.length > 0
              ? listData.map((record, index) => this._renderItem(record, index))
              : this._renderEmptyItem()}
          </FormPage>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EEE' },
  line: { height: 2 },
  content: { justifyContent: 'flex-start', paddingVertical: space.m },
});
