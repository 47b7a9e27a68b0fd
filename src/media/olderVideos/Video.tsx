import { StyleSheet, View } from 'react-native';
import { type Id, isUnanswered } from '../../api';
import { userYears } from '../../directory';
import { type HeaderOptions, isParent, ScreenBase, type ScreenContext } from '../../shell';
import { grey, IconButton, ListFrame } from '../../ui';
import { CentredText } from '../CentredText';
import type { SchoolVideo } from '../videos/schoolVideo';
import { getVideos, listTypes, trimmed } from './calls';
import { openVideo } from './openVideo';
import { filterPack, langPack } from './texts';
import { VideoCard } from './VideoCard';

interface VideoState {
  rowData: readonly SchoolVideo[];
  /** The last request gave no video. */
  isEmpty: boolean;
  /** The last request got no response. */
  hasFailed: boolean;
}

/** The older list of videos, as cards. Its filter lives in its parameter record, which `VideoFilter` shares. */
export class Video extends ScreenBase<'Video', VideoState> {
  readonly screenName = 'Video';
  override readonly orientation = 'free';
  override state: VideoState = { rowData: [], isEmpty: false, hasFailed: false };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    const { language, references } = app.state;
    const openFilter = () => references.Video?.openFilter();
    return {
      title: langPack[language].title,
      right: <IconButton name="filter" label={filterPack[language].title} color={grey.white} onPress={openFilter} />,
    };
  }

  override didMount(): void {
    void this._fetchYearData();
  }

  openFilter(): void {
    if (!this.closed) this.navigation.navigate('VideoFilter', Object.assign(this.params, { preScreen: this }));
  }

  async _fetchYearData(): Promise<void> {
    const { client, isStale } = this.begin('videos');
    const response = await this.whileBusy(() => userYears(client), 'isLoading');
    if (isStale()) return;
    this.setState({ hasFailed: isUnanswered(response) });
    const year = response.ok && response.data[0];
    if (year) await this._fetchData(0, year.id, '', '', '');
  }

  async _fetchData(type_index: number, year_id: Id, grade_id: Id, class_id: Id, user_id: Id): Promise<void> {
    const { member } = this.client();
    const whose = isParent(member) ? member.account_id : user_id;
    Object.assign(this.params, trimmed({ type_index, year_id, grade_id, class_id, user_id: whose }));
    await this.whileBusy(() => this.lookAgain(), 'isLoading');
  }

  /** The list shows what was chosen last. */
  private async lookAgain(): Promise<void> {
    const { client, isStale } = this.begin('videos');
    const { type_index = 0, year_id = '', grade_id = '', class_id = '', user_id = '' } = this.params;
    const videos = await getVideos(client, { type_index, year_id, grade_id, class_id, user_id });
    if (isStale()) return;
    this.setState({ rowData: videos ?? this.state.rowData, isEmpty: videos?.length === 0, hasFailed: !videos });
  }

  override refresh(): void {
    if (this.root.isLoading) return;
    void (this.params.year_id ? this.lookAgain() : this._fetchYearData());
  }

  private readonly retry = (): void =>
    void (this.params.year_id ? this.whileBusy(() => this.lookAgain(), 'isLoading') : this._fetchYearData());

  private readonly openVideo = (video: SchoolVideo): void =>
    void this.unlessRunning('open', async () => void openVideo(video, this.navigation, this.language));

  private get columns(): number {
    return this.root.orientation === 'landscape' ? 3 : 1;
  }

  _renderListItem(video: SchoolVideo) {
    const label = langPack[this.language][`type_${listTypes[this.params.type_index ?? 0] ?? 'school'}`];
    const cellWidth = this.root.screenWidth / this.columns;
    return <VideoCard video={video} label={label} cellWidth={cellWidth} onOpen={this.openVideo} />;
  }

  render() {
    const { rowData, isEmpty, hasFailed } = this.state;
    if (isEmpty) return <CentredText text={langPack[this.language].noVideo} />;
    return (
      <View style={styles.page}>
        <ListFrame
          rows={rowData}
          columns={this.columns}
          renderRow={(video) => this._renderListItem(video)}
          onRetry={hasFailed && this.retry}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
