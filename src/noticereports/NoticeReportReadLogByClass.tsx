import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered, logResponse } from '../api';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import { Glyph, grey, HeaderButton, ListFrame, PickerShield, showWheelPicker } from '../ui';
import { beforeFetch } from './beforeFetch';
import { getReadLogList } from './calls';
import { Band } from './components/Band';
import { SummaryBar, TableHead, TableRow } from './components/ReadLogTable';
import { contentArea } from './layout';
import {
  countPersons,
  type Counts,
  filterPersons,
  gatherPages,
  runningNumber,
  statuses,
  statusLabels,
} from './readLog';
import type { ReadLogPersonRow } from './records';
import { readLogTexts } from './texts';

interface ClassState {
  /** Those who pass the filter. */
  dataSource: ReadLogPersonRow[];
  /** Of the whole group, whatever the filter; null until they are known. */
  totals: Counts | null;
  isRefreshing: boolean;
  /** The last fetch got no response. */
  hasFailed: boolean;
  pickerDisplayed: boolean;
}

const marks = {
  signed: <Glyph name="checkmark-circle" size={18} color="blue" />,
  unsign: <Glyph name="checkmark-circle" size={18} color="green" />,
  unread: <Glyph name="checkmark-circle" size={16} color="red" />,
};

/** Who of one class or staff group has signed a notice, who has only read it, and who has not. */
export class NoticeReportReadLogByClass extends ScreenBase<'NoticeReportReadLogByClass', ClassState> {
  readonly screenName = 'NoticeReportReadLogByClass';

  override state: ClassState = {
    dataSource: [],
    totals: null,
    isRefreshing: false,
    hasFailed: false,
    pickerDisplayed: false,
  };

  /** The whole group, whatever the filter; null until it is known. */
  private persons: ReadLogPersonRow[] | null = null;

  static override headerOptions(
    { params }: ScreenNavigation<'NoticeReportReadLogByClass'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const choose = () => app.state.references.NoticeReportReadLogByClass?._presentStatusPicker();
    return {
      title: readLogTexts[app.state.language].classTitle,
      right: <HeaderButton label={params.filterMode} onPress={choose} />,
      sideWidth: 76,
    };
  }

  override didMount(): void {
    this.fetchSoon();
  }

  private fetchSoon(): void {
    this.setState({ isRefreshing: true });
    void beforeFetch().then(() => this._fetchGroupData());
  }

  override refresh(): void {
    void this._fetchGroupData();
  }

  /** Of two fetches, the one that ends last sets the list. */
  async _fetchGroupData(): Promise<void> {
    const { client, isStale } = this.begin();
    const outcome = await gatherPages(async (offset) => {
      const response = await getReadLogList(client, this.params, offset);
      logResponse(this.screenName, response);
      return response;
    }, isStale);
    if (isStale()) return;
    this.setState({ isRefreshing: false, hasFailed: isUnanswered(outcome) });
    this.persons = dataOr(outcome, { rows: [] })?.rows ?? this.persons;
    if (!this.persons) return;
    const dataSource = filterPersons(this.persons, this.params.filterMode, this.language);
    this.setState({ dataSource, totals: countPersons(this.persons) });
  }

  private readonly pullDown = (): void => {
    this.setState({ isRefreshing: true });
    void this._fetchGroupData();
    this.after(550, () => this.setState({ isRefreshing: false }));
  };

  _presentStatusPicker(): void {
    const { allStatus, confirm, cancel } = readLogTexts[this.language];
    const options = [allStatus, ...statusLabels(this.language)];
    this.setState({ pickerDisplayed: true });
    showWheelPicker({
      options,
      selectedIndex: options.indexOf(this.params.filterMode),
      confirm,
      cancel,
      onConfirm: (filterMode) => {
        this.setState({ pickerDisplayed: false });
        this.navigation.setParams({ filterMode });
        this.fetchSoon();
      },
      onCancel: () => this.setState({ pickerDisplayed: false }),
    });
  }

  private openReply({ user_id, user_name }: ReadLogPersonRow): void {
    this.navigation.navigate('NoticeReportVoteResponseByUser', {
      ...this.params,
      userId: user_id,
      userName: user_name,
    });
  }

  _renderListItem(person: ReadLogPersonRow, index: number) {
    const { voteStatus } = this.props.params;
    const hasReply = voteStatus === 'Y' && person.status === 'signed';
    return (
      <TableRow
        number={runningNumber(index)}
        name={person.user_name}
        rates={[null, null]}
        counts={statuses.map((status) => (status === person.status ? marks[status] : null))}
        spoken={statusLabels(this.language).find((_, column) => statuses[column] === person.status) ?? ''}
        highlighted={hasReply}
        pressedOpacity={voteStatus === 'N' ? 1 : 0.6}
        onPress={hasReply ? () => this.openReply(person) : undefined}
      />
    );
  }

  render() {
    const { state, params } = this;
    const texts = readLogTexts[this.language];
    const labels = statusLabels(this.language);
    return (
      <View style={styles.page}>
        <Band text={texts.noticeTitle + params.noticeTitle} />
        <Band text={texts.className + params.className} level={1} />
        <TableHead title={texts.personTitle} countsTitle={texts.status} countLabels={labels} />
        <ListFrame
          rows={state.dataSource}
          renderRow={(person, index) => this._renderListItem(person, index)}
          refreshing={state.isRefreshing}
          onRefresh={this.pullDown}
          onRetry={state.hasFailed && this.pullDown}
        />
        <SummaryBar totals={state.totals} columns={statuses} countLabels={labels} />
        {state.pickerDisplayed && <PickerShield frame={contentArea(this.root)} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: grey.white } });
