import { StyleSheet, View } from 'react-native';
import { systemBars } from '../../platform/systemBars';
import { VideoView } from '../../platform/videoView';
import { type HeaderOptions, ScreenBase, type ScreenContext } from '../../shell';
import { videoType } from '../videos/schoolVideo';
import { langPack } from './texts';
import { idOfUrl } from './youtube';
import { YouTubeView } from './YouTubeView';

interface VideoContentState {
  video_url: string;
  video_type: number | string;
}

const ignore = () => undefined;
const noEvents = { onLoadStart: ignore, onLoad: ignore, onBuffer: ignore, onProgress: ignore, onEnd: ignore };

/** Plays a YouTube video or a video file once, from the moment it opens. */
export class VideoContent extends ScreenBase<'VideoContent', VideoContentState> {
  readonly screenName = 'VideoContent';
  override readonly orientation = 'free';
  override state: VideoContentState = { video_url: '', video_type: '' };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    const { video_url = '', video_type = '' } = this.params;
    this.setState({ video_url, video_type });
  }

  override willUnmount(): void {
    systemBars.setMode('Normal');
  }

  private renderPlayer() {
    const { video_url: url, video_type } = this.state;
    const type = Number(video_type);
    if (type === videoType.file && url !== '') {
      return <VideoView source={url} paused={false} controls={false} {...noEvents} style={StyleSheet.absoluteFill} />;
    }
    const videoId = type === videoType.youtube && idOfUrl(url);
    const { safeScreenWidth: width, safeScreenHeight: height } = this.root;
    return videoId && <YouTubeView videoId={videoId} play area={{ width, height }} />;
  }

  render() {
    return <View style={styles.page}>{this.renderPlayer()}</View>;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000' },
});
