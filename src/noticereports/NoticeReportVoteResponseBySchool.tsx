import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { logResponse } from '../api';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import {
  _needExtraBottomBar,
  IconButton,
  ListFrame,
  type ListFrameHandle,
  LoadingPane,
  shadow,
  space,
  Text,
  typography,
} from '../ui';
import { type CountLine, countLines } from './answerCounts';
import { getVoteResult } from './calls';
import { Band } from './components/Band';
import { CountRow } from './components/CountRow';
import type { VoteResultAnswer, VoteResultQuestion } from './records';
import { countTexts } from './texts';

interface CountsState {
  /** Null after a failure. */
  contentData: CountLine[] | null;
  isLoading: boolean;
  /** The list has been scrolled by more than its own height. */
  isFarDown: boolean;
}

/** How many persons of the whole school chose each answer of a questionnaire. */
export class NoticeReportVoteResponseBySchool extends ScreenBase<'NoticeReportVoteResponseBySchool', CountsState> {
  readonly screenName = 'NoticeReportVoteResponseBySchool';

  override state: CountsState = { contentData: [], isLoading: false, isFarDown: false };

  private readonly list = createRef<ListFrameHandle>();
  private listHeight = Infinity;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: countTexts[app.state.language].title };
  }

  override didMount(): void {
    void this._fetchData();
  }

  override refresh(): void {
    void this._fetchData(true);
  }

  async _fetchData(isQuiet = false): Promise<void> {
    const { client, isStale } = this.begin('counts');
    if (!isQuiet) this.setState({ isLoading: true });
    const response = await getVoteResult(client, this.params.noticeId);
    if (isStale()) return;
    logResponse(this.screenName, response);
    if (response.ok) this._reformatContentData(response.data.rows);
    else
      this.setState(({ contentData }) => ({ contentData: contentData?.length ? contentData : null, isLoading: false }));
  }

  _reformatContentData(rows: VoteResultQuestion[]): void {
    this.setState({ contentData: countLines(rows), isLoading: false });
  }

  readonly _onMomentumScroll = (offset: number): void => {
    const isFarDown = Math.trunc(offset) > this.listHeight;
    if (isFarDown !== this.state.isFarDown) this.setState({ isFarDown });
  };

  private readonly openAnswer = ({ title }: VoteResultQuestion, answer: VoteResultAnswer): void => {
    this.navigation.navigate('NoticeReportVoteResponseByItem', {
      ...this.params,
      mcId: answer.mc_id,
      mcType: answer.mc_type,
      questionTitle: title,
      mcTitle: answer.mc_title,
    });
  };

  _renderInlineComponent() {
    const { contentData, isLoading } = this.state;
    if (contentData === null) {
      return (
        <Pressable role="button" disabled={isLoading} onPress={() => void this._fetchData()} style={styles.retry}>
          <Text style={styles.retryText}>{countTexts[this.language].contentFail}</Text>
        </Pressable>
      );
    }
    return (
      <ListFrame
        ref={this.list}
        rows={contentData}
        renderRow={(line) => <CountRow line={line} onOpen={this.openAnswer} />}
        paddingBottom={space.m}
        showsScrollIndicator
        onScroll={this._onMomentumScroll}
      />
    );
  }

  render() {
    const { noticeTitle, toTop } = countTexts[this.language];
    return (
      <View style={styles.page}>
        <Band text={noticeTitle + this.params.noticeTitle} />
        <View style={styles.page} onLayout={({ nativeEvent }) => (this.listHeight = nativeEvent.layout.height)}>
          {this._renderInlineComponent()}
        </View>
        {this.state.isFarDown && (
          <View style={[styles.toTop, { bottom: _needExtraBottomBar() ? 45 : 25 }]}>
            <IconButton
              name="arrow-up"
              label={toTop}
              color="#2161C6"
              onPress={() => this.list.current?.scrollToTop()}
            />
          </View>
        )}
        {this.state.isLoading && <LoadingPane />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EEE' },
  retry: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  retryText: { ...typography.body, color: '#000', textAlign: 'center' },
  toTop: {
    position: 'absolute',
    right: 25,
    width: 50,
    height: 50,
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: 'rgba(255,255,255,0.5)',
    ...shadow.floating,
  },
});
