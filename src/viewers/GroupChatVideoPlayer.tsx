import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { rnLog } from '../platform/log';
import { system } from '../platform/system';
import { systemBars } from '../platform/systemBars';
import { VideoView, type VideoViewHandle } from '../platform/videoView';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, Spinner } from '../ui';
import { ControlLayer } from './components/ControlLayer';
import { BackButton, SaveButton } from './components/headerButtons';
import { PositionBar } from './components/PositionBar';
import { MediaHandler } from './MediaHandler';

const initialState = {
  videoArray: [] as string[],
  videoIndex: 0,
  paused: false,
  /** Both in whole seconds. */
  duration: 0,
  currentTime: 0,
  buffering: false,
  controlVisible: false,
  exiting: false,
};

/** How long switching to another video takes, and closing. */
const moment = 550;

const wholeSeconds = (time: number) => (time > 0 ? Math.trunc(time) : 0);

/** Plays videos and sounds, one at a time. On iOS it renders the controls itself. */
export class GroupChatVideoPlayer extends ScreenBase<'GroupChatVideoPlayer', typeof initialState> {
  readonly screenName = 'GroupChatVideoPlayer';
  override readonly orientation = 'free';
  override state = initialState;

  private readonly player = createRef<VideoViewHandle>();

  static override headerOptions(
    { params }: ScreenNavigation<'GroupChatVideoPlayer'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const save = () => {
      const media = new MediaHandler();
      media.setUrl(params.videos[0] ?? '');
      void media.action();
    };
    return {
      title: 'Media Player',
      backgroundColor: '#000',
      left: <BackButton onPress={() => app.state.references.GroupChatVideoPlayer?.backPressed()} />,
      right: <SaveButton onPress={save} />,
    };
  }

  override didMount(): void {
    this.setState({ videoArray: this.props.params.videos, paused: false });
  }

  override willUnmount(): void {
    systemBars.setMode('Normal');
  }

  /** Stops at once and closes a moment later. */
  backPressed(): boolean {
    this.setState({ exiting: true, paused: true });
    this.after(moment, () => this.navigation.goBack());
    return true;
  }

  override _handleBackPress(): boolean {
    return this.backPressed();
  }

  /** Shows the busy overlay for a moment, then takes the step. */
  private behindOverlay(step: () => void): void {
    const release = this.holdBusy();
    this.after(moment, () => {
      release();
      step();
    });
  }

  private readonly toggle = () => this.setState(({ paused }) => ({ paused: !paused }));

  private readonly hideSoon = () => this.after(2000, () => this.setState({ controlVisible: false }));

  private move(by: 1 | -1): void {
    this.behindOverlay(() => {
      this.setState(({ videoArray, videoIndex }) =>
        videoArray[videoIndex + by] === undefined ? null : { videoIndex: videoIndex + by },
      );
      this.hideSoon();
    });
  }

  /** The next one waits at its start for the play button; after the last the first does. */
  private readonly end = () =>
    this.behindOverlay(() => {
      const next = ({ videoArray, videoIndex }: typeof initialState) => (videoIndex + 1) % videoArray.length;
      this.setState(
        (state) => ({ paused: true, currentTime: 0, videoIndex: next(state) }),
        () => {
          this.player.current?.seek(0);
          rnLog('AVOnEnd');
        },
      );
    });

  /** While paused, as during a drag, a late progress event must not move the slider. */
  private readonly follow = (position: number) => {
    if (!this.state.paused) this.setState({ currentTime: wholeSeconds(position) });
  };

  /** Two reports can come before a render, so each is compared with the pending state. */
  private readonly onBuffer = (buffering: boolean) => {
    let changed = false;
    const update = (state: typeof initialState) => {
      changed = state.buffering !== buffering;
      return changed ? { buffering } : null;
    };
    this.setState(update, () => changed && rnLog('AVOnBuffer', buffering));
  };

  render() {
    const { videoArray, videoIndex, paused, exiting } = this.state;
    return (
      <View style={styles.page}>
        {videoArray.length > 0 && (
          <VideoView
            ref={this.player}
            source={exiting ? '' : videoArray[videoIndex]!}
            paused={paused}
            controls={system.os === 'android'}
            onLoadStart={() => rnLog('AVOnLoadStart')}
            onLoad={(duration) =>
              this.setState({ duration: wholeSeconds(duration) }, () => rnLog('AVOnLoad', { duration }))
            }
            onBuffer={this.onBuffer}
            onProgress={this.follow}
            onEnd={this.end}
            style={styles.video}
          />
        )}
        {system.os === 'ios' && videoArray.length > 0 && this.renderControls()}
      </View>
    );
  }

  private renderControls() {
    const { videoArray, videoIndex, paused, duration, currentTime, buffering, controlVisible } = this.state;
    const landscape = this.root.orientation === 'landscape';
    const toggleControls = () =>
      this.setState({ controlVisible: !controlVisible }, () => rnLog('controlVisibleChanged'));
    return (
      <>
        <ControlLayer
          visible={controlVisible}
          paused={paused}
          buffering={buffering}
          hasPrevious={videoIndex > 0}
          hasNext={videoIndex < videoArray.length - 1}
          onPressBeside={toggleControls}
          onShow={() => this.setState({ controlVisible: true })}
          onIdle={this.hideSoon}
          onPrevious={() => this.move(-1)}
          onToggle={() => {
            this.toggle();
            this.hideSoon();
          }}
          onNext={() => this.move(1)}
        />
        {(!landscape || controlVisible) && (
          <PositionBar
            paused={paused}
            currentTime={currentTime}
            duration={duration}
            landscape={landscape}
            onToggle={this.toggle}
            onDrag={(time) => this.setState({ paused: true, currentTime: time })}
            onRelease={() => {
              this.player.current?.seek(this.state.currentTime);
              this.setState({ paused: false });
            }}
          />
        )}
        {buffering && (
          <Pressable style={styles.buffering} onPress={() => this.setState({ buffering: false })}>
            <Spinner kind="grid" size={25} color={grey.white} />
          </Pressable>
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  video: { flex: 1 },
  buffering: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
});
