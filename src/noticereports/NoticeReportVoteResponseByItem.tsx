import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { dataOr, isUnanswered } from '../api';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import {
  EmptyList,
  grey,
  IconButton,
  ListFrame,
  type ListFrameHandle,
  LoadingPane,
  PickerShield,
  showWheelPicker,
} from '../ui';
import { beforeFetch } from './beforeFetch';
import { getVoteResultUserList } from './calls';
import { type Chooser, type ChooserGroup, dollars, groupChoosers, groupsOf, pickerEntries, totalsOf } from './choosers';
import { Band } from './components/Band';
import { ChooserCard, GroupHeader, ProductBar } from './components/ChooserLines';
import { contentArea } from './layout';
import { chooserTexts } from './texts';

interface ChoosersState {
  rawData: ChooserGroup[];
  /** The picker's entry that was confirmed last. */
  selectedSectionHeader: string;
  loaded: boolean;
  showEmptyText: boolean;
  /** There was no response. */
  hasFailed: boolean;
  pickerDisplayed: boolean;
}

/** A line of the list. */
type Line = { group: ChooserGroup } | { person: Chooser };

const linesOf = (group: ChooserGroup): Line[] => [{ group }, ...group.users.map((person) => ({ person }))];

/** Who chose one answer, class by class; for a product, how many each has ordered. */
export class NoticeReportVoteResponseByItem extends ScreenBase<'NoticeReportVoteResponseByItem', ChoosersState> {
  readonly screenName = 'NoticeReportVoteResponseByItem';

  override state: ChoosersState = {
    rawData: [],
    selectedSectionHeader: chooserTexts[this.language].all,
    loaded: false,
    showEmptyText: false,
    hasFailed: false,
    pickerDisplayed: false,
  };

  private readonly list = createRef<ListFrameHandle>();

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { title, chooseGroup } = chooserTexts[app.state.language];
    const choose = () => app.state.references.NoticeReportVoteResponseByItem?._presentPicker();
    return { title, right: <IconButton name="filter" label={chooseGroup} color={grey.white} onPress={choose} /> };
  }

  override didMount(): void {
    void beforeFetch().then(() => this._fetchData());
  }

  override refresh(): void {
    if (this.state.loaded) void this._fetchData();
  }

  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin('choosers');
    const response = await getVoteResultUserList(client, this.params.noticeId, this.params.mcId);
    if (isStale()) return;
    const rows = dataOr(response, { rows: [], total: 0 })?.rows;
    const rawData = rows ? groupChoosers(rows, chooserTexts[this.language].staff) : this.state.rawData;
    const hasFailed = isUnanswered(response);
    this.setState({ rawData, loaded: true, showEmptyText: !response.ok && !hasFailed, hasFailed });
  }

  _presentPicker(): void {
    const { all, confirm, cancel } = chooserTexts[this.language];
    const options = pickerEntries(this.state.rawData, all);
    this.list.current?.scrollToTop();
    this.setState({ pickerDisplayed: true });
    showWheelPicker({
      options,
      selectedIndex: options.indexOf(this.state.selectedSectionHeader),
      confirm,
      cancel,
      onConfirm: (entry) => this._refetchData(entry),
      onCancel: () => this.setState({ pickerDisplayed: false }),
    });
  }

  /** Shows the chosen group of the rows that are there; nothing is requested. */
  _refetchData(selectedSectionHeader: string): void {
    this.setState({ selectedSectionHeader, pickerDisplayed: false });
  }

  private get isProduct(): boolean {
    return this.props.params.mcType === 'PRODUCT';
  }

  _renderSectionHeader({ label }: ChooserGroup) {
    return <GroupHeader label={label} />;
  }

  _renderListItem(row: Chooser) {
    return <ChooserCard row={row} isProduct={this.isProduct} />;
  }

  render() {
    const { state, params, isProduct } = this;
    const texts = chooserTexts[this.language];
    const groups = groupsOf(state.rawData, state.selectedSectionHeader, texts.all);
    const { quantity, cents } = totalsOf(groups);
    return (
      <View style={styles.page}>
        <Band text={texts.noticeTitle + params.noticeTitle} />
        <Band text={texts.questionTitle + params.questionTitle} level={1} />
        <Band text={texts.answerTitle + params.mcTitle} level={2} />
        {state.showEmptyText && <EmptyList text={texts.noRecord} picture="noticeReport" style={styles.noRecord} />}
        {isProduct && <ProductBar cells={[texts.price, texts.quantity, texts.subTotal]} />}
        <ListFrame
          key={state.selectedSectionHeader}
          ref={this.list}
          showsScrollIndicator
          rows={groups.flatMap(linesOf)}
          onRetry={state.hasFailed && (() => void this.whileBusy(() => this._fetchData()))}
          renderRow={(line) =>
            'group' in line ? this._renderSectionHeader(line.group) : this._renderListItem(line.person)
          }
        />
        {isProduct && state.loaded && (!state.hasFailed || state.rawData.length > 0) && (
          <ProductBar testID="product-summary" cells={[texts.summary, quantity, dollars(cents)]} />
        )}
        {state.pickerDisplayed && <PickerShield frame={contentArea(this.root)} />}
        {!state.loaded && <LoadingPane />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#EEE' },
  noRecord: { fontSize: 18 },
});
