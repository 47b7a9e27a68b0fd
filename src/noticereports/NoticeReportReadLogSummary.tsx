import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered, logResponse } from '../api';
import { rnLog } from '../platform/log';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, ListFrame } from '../ui';
import { beforeFetch } from './beforeFetch';
import { getGroupList } from './calls';
import { Band } from './components/Band';
import { spokenCells, SummaryBar, TableHead, TableRow } from './components/ReadLogTable';
import { groupLabel, ratesOf, runningNumber, statuses, statusLabels, sumOfGroups } from './readLog';
import type { ReadLogGroupRow } from './records';
import { readLogTexts } from './texts';

const columns = [...statuses, 'total'] as const;

interface SummaryState {
  /** Null until it is known. */
  dataSource: ReadLogGroupRow[] | null;
  /** The last load got no response. */
  hasFailed: boolean;
}

/** How far each class and staff group has read and signed one notice. */
export class NoticeReportReadLogSummary extends ScreenBase<'NoticeReportReadLogSummary', SummaryState> {
  readonly screenName = 'NoticeReportReadLogSummary';

  override state: SummaryState = { dataSource: null, hasFailed: false };

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: readLogTexts[app.state.language].summaryTitle };
  }

  override didMount(): void {
    void beforeFetch().then(() => this._fetchGroupData());
  }

  override refresh(): void {
    void this._fetchGroupData();
  }

  async _fetchGroupData(): Promise<void> {
    const { client, isStale } = this.begin('groups');
    const response = await getGroupList(client, this.params.noticeId);
    if (isStale()) return;
    logResponse(this.screenName, response);
    const groups = dataOr(response, { total: 0, rows: [] });
    if (groups) this.setState({ dataSource: groups.rows.filter(({ total }) => total > 0) });
    this.setState({ hasFailed: isUnanswered(response) });
  }

  private openGroup({ class_id, class_name, user_type }: ReadLogGroupRow): void {
    rnLog('ListenClassId:', class_id);
    this.navigation.navigate('NoticeReportReadLogByClass', {
      ...this.params,
      className: class_name ?? user_type,
      classId: class_id,
      userType: user_type,
      filterMode: readLogTexts[this.language].allStatus,
    });
  }

  private get countLabels(): string[] {
    return [...statusLabels(this.language), readLogTexts[this.language].totalPersons];
  }

  _renderListItem(group: ReadLogGroupRow, index: number) {
    const { signRate, readRate } = readLogTexts[this.language];
    const [rates, counts] = [ratesOf(group), columns.map((column) => group[column])];
    return (
      <TableRow
        number={runningNumber(index)}
        name={groupLabel(group)}
        rates={rates}
        counts={counts}
        spoken={spokenCells([signRate, readRate, ...this.countLabels], [...rates, ...counts])}
        pressedOpacity={0.2}
        onPress={() => this.openGroup(group)}
      />
    );
  }

  render() {
    const { noticeTitle, groupTitle, noOfPersons } = readLogTexts[this.language];
    const { dataSource, hasFailed } = this.state;
    return (
      <View style={styles.page}>
        <Band text={noticeTitle + this.params.noticeTitle} />
        <TableHead title={groupTitle} countsTitle={noOfPersons} countLabels={this.countLabels} />
        <ListFrame
          rows={dataSource ?? []}
          renderRow={(group, index) => this._renderListItem(group, index)}
          onRetry={hasFailed && (() => void this.whileBusy(() => this._fetchGroupData()))}
        />
        <SummaryBar totals={dataSource && sumOfGroups(dataSource)} columns={columns} countLabels={this.countLabels} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
