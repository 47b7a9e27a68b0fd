import { ActivityIndicator, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { type HeaderOptions, ScreenBase } from '../../shell';
import { grey } from '../../ui';
import { YouTubeView } from './YouTubeView';

const initialState = { videoId: '', videoWidth: 0, videoHeight: 0 };

/** One YouTube video, as large as the screen allows whichever way the phone is held. */
export class YouTubePlayer extends ScreenBase<'YoutubePlayer', typeof initialState> {
  readonly screenName = null;
  override readonly orientation = 'free';
  override state = initialState;

  static override headerOptions(): HeaderOptions {
    return { title: 'Youtube Player', backgroundColor: '#000' };
  }

  override didMount(): void {
    this.after(1500, () => this.setState({ videoId: this.params.videoId }));
  }

  private readonly onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent): void =>
    this.setState({ videoWidth: layout.width, videoHeight: layout.height });

  render() {
    const { videoId, videoWidth: width, videoHeight: height } = this.state;
    return (
      <View onLayout={this.onLayout} style={styles.page}>
        {!videoId || height === 0 ? (
          <ActivityIndicator size="large" color={grey.white} />
        ) : (
          <YouTubeView videoId={videoId} play={false} area={{ width, height }} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: '#000' },
});
