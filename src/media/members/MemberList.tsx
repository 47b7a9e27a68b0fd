import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered } from '../../api';
import { type HeaderOptions, ScreenBase, type ScreenContext } from '../../shell';
import { EmptyList, grey, ListFrame, SegmentedControl, space } from '../../ui';
import { readPages } from '../readPages';
import { getStaff, getStudents, type PeopleListEntry } from './calls';
import { PersonCell } from './PersonCell';
import { langPack } from './texts';

interface MemberListState {
  /** The tab that is shown. */
  segmentedControlValue: number;
  rowData: readonly PeopleListEntry[];
  noMore: boolean;
  /** What got no response: the list from its first people on, or a further page. */
  failed: 'list' | 'page' | null;
}

const studentTab = 0;
const callOf = (tab: number) => (tab === studentTab ? getStudents : getStaff);

/** A page with fewer people than this is the last, though a full one has 24. */
const shortPage = 20;

/** The school's pupils and teachers, with their photos. */
export class MemberList extends ScreenBase<'MemberList', MemberListState> {
  readonly screenName = 'MemberList';
  override state: MemberListState = { segmentedControlValue: studentTab, rowData: [], noMore: false, failed: null };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    void this._setSegmentedControlValue(studentTab);
  }

  override refresh(): void {
    if (this.root.isLoading) return;
    if (this.state.rowData.length === 0 || this.state.failed === 'page') this.handleLoadMore();
    else void this.lookAgain();
  }

  /** The same people anew: the place in the list stays. */
  private async lookAgain(): Promise<void> {
    const { client, isStale } = this.begin('page');
    const { segmentedControlValue: tab, rowData: shown } = this.state;
    this.setState({ failed: null });
    const rowData = await readPages(shown.length, async (offset) => dataOr(await callOf(tab)(client, offset), []));
    if (!isStale()) this.setState({ rowData: rowData ?? shown, failed: rowData ? null : 'list' });
  }

  /** Fetches a page of this tab and appends it. */
  async _setSegmentedControlValue(tab: number, offset = 0): Promise<void> {
    const { client, isStale } = this.begin('page');
    this.setState({ failed: null });
    const response = await this.whileBusy(() => callOf(tab)(client, offset), 'isLoading');
    if (isStale()) return;
    if (isUnanswered(response)) this.setState({ failed: offset === 0 ? 'list' : 'page' });
    if (!response.ok || response.data.length === 0) return;
    this.setState(({ rowData, noMore }) => ({
      rowData: [...rowData.slice(0, offset), ...response.data],
      noMore: noMore || response.data.length < shortPage,
    }));
  }

  readonly handleLoadMore = (): void => {
    const { segmentedControlValue, rowData } = this.state;
    if (!this.root.isLoading) void this._setSegmentedControlValue(segmentedControlValue, rowData.length);
  };

  private readonly changeTab = (tab: number): void => {
    if (tab === this.state.segmentedControlValue) return;
    this.setState({ segmentedControlValue: tab, rowData: [], noMore: false });
    void this._setSegmentedControlValue(tab);
  };

  backPressed(): boolean {
    return this._handleBackPress();
  }

  _renderListItem(person: PeopleListEntry) {
    const { screenWidth, screenHeight } = this.root;
    const isPupil = this.state.segmentedControlValue === studentTab;
    return <PersonCell person={person} isPupil={isPupil} width={screenWidth / 2 - 30} height={screenHeight / 3} />;
  }

  renderFooter() {
    return <EmptyList isFooter text={this.state.noMore ? langPack[this.language].noMore : ''} />;
  }

  render() {
    const { segmentedControlValue: tab, rowData, failed } = this.state;
    const { tabStudent, tabTeacher } = langPack[this.language];
    return (
      <View style={styles.page}>
        <View style={[styles.bar, { backgroundColor: this.root.themeColor }]}>
          <SegmentedControl
            ground="theme"
            labels={[tabStudent, tabTeacher]}
            selectedIndex={tab}
            onSelect={this.changeTab}
          />
        </View>
        <ListFrame
          key={tab}
          rows={rowData}
          columns={2}
          renderRow={(person) => this._renderListItem(person)}
          footer={this.renderFooter()}
          onRetry={failed === 'list' && (() => this.refresh())}
          onRetryPage={failed === 'page' && this.handleLoadMore}
          onEndReached={this.handleLoadMore}
          endThreshold={0.7}
          loading={this.root.isLoading}
          style={styles.grid}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.fill },
  bar: { padding: space.s },
  // With this, the gaps beside and between the cells are alike.
  grid: { marginHorizontal: 10 },
});
