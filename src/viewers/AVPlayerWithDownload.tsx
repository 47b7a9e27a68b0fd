import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { logResponse } from '../api';
import { orientation } from '../platform/orientation';
import { system } from '../platform/system';
import { systemBars } from '../platform/systemBars';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { getItem, setReadLog } from './player/calls';
import { CloseButton, DownloadRing } from './player/layers';
import { playerHeader } from './player/playerHeader';
import { Playlist, stepDelay } from './player/Playlist';
import { preDownload } from './player/preDownload';
import { videoFiles } from './player/videoFiles';

const initialState = { videoArray: [] as string[], isDownloading: false, downloadRate: 0 };

/** Plays the school's videos, by streaming or after a download. */
export class AVPlayerWithDownload extends ScreenBase<'AVPlayerWithDownload', typeof initialState> {
  readonly screenName = 'AVPlayerWithDownload';
  override readonly orientation = 'unchanged';
  override state = initialState;

  private readonly playlist = createRef<Playlist>();

  static override headerOptions(
    { params }: ScreenNavigation<'AVPlayerWithDownload'>,
    { app }: ScreenContext,
  ): HeaderOptions | null {
    return app.state.orientation === 'landscape' ? null : playerHeader(params.videos, params.isDownload !== false);
  }

  override didMount(): void {
    void this._setReadLog();
    const { videos, skipDownload } = this.params;
    if (skipDownload === false && /https?:\/\//.test(videos[0] ?? '')) void this._downloadVideo(videos);
    else this.setState({ videoArray: videos });
  }

  override willUnmount(): void {
    // It is silent while it slides out.
    this.playlist.current?.pause();
    systemBars.setMode('Normal');
    if (this.openedFrom === 'NewNoticeContent') void orientation.lockToPortrait();
  }

  async _setReadLog(): Promise<void> {
    logResponse('setReadLogResult', await setReadLog(this.client(), this.params));
  }

  async _downloadVideo(urlArray: string[]): Promise<void> {
    this.setState({ ...initialState, isDownloading: true });
    const videoArray = await preDownload(urlArray, {
      language: this.language,
      streamingVideos: this.params.streamingVideos,
      pause: () => new Promise((resolve) => this.after(stepDelay, resolve)),
      isClosed: () => this.closed,
      onRate: (downloadRate) => this.setState({ downloadRate }),
    });
    this.setState({ ...initialState, videoArray });
  }

  /** Plays the platform item `resourceId` in place of `videos`. */
  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin('item');
    const response = await getItem(client, this.params.resourceId);
    logResponse('fetchData', response);
    if (isStale() || !response.ok || response.data.length === 0) return;
    await this._downloadVideo(videoFiles(response.data, this.params.voLanguage, client.region));
  }

  backPressed(): boolean {
    return this._handleBackPress();
  }

  render() {
    const { videoArray, isDownloading, downloadRate } = this.state;
    const landscape = this.root.orientation === 'landscape';
    return (
      <View style={styles.page}>
        {videoArray.length > 0 && (
          <Playlist
            ref={this.playlist}
            videos={videoArray}
            landscape={landscape}
            bufferingCovers={false}
            screen={this}
          />
        )}
        {isDownloading && system.os === 'ios' && (
          <DownloadRing percentage={downloadRate} screenWidth={this.root.screenWidth} />
        )}
        {landscape && <CloseButton onPress={() => this.backPressed()} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } });
