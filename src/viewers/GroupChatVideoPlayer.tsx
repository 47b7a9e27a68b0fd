import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemBars } from '../platform/systemBars';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { BackButton } from './components/headerButtons';
import { Playlist, stepDelay } from './player/Playlist';
import { playerHeader } from './player/playerHeader';

/** Plays the videos and sounds of messages and notices. It follows the phone when that is turned. */
export class GroupChatVideoPlayer extends ScreenBase<'GroupChatVideoPlayer', { videoArray: string[] }> {
  readonly screenName = 'GroupChatVideoPlayer';
  override readonly orientation = 'free';
  override state = { videoArray: this.props.params.videos };

  private readonly playlist = createRef<Playlist>();

  static override headerOptions(
    { params }: ScreenNavigation<'GroupChatVideoPlayer'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    return {
      ...playerHeader(params.videos, true),
      backgroundColor: '#000',
      left: <BackButton onPress={() => app.state.references.GroupChatVideoPlayer?.backPressed()} />,
    };
  }

  override willUnmount(): void {
    systemBars.setMode('Normal');
  }

  /** Stops at once and closes a moment later. */
  backPressed(): boolean {
    this.playlist.current?.release();
    this.after(stepDelay, () => this.navigation.goBack());
    return true;
  }

  override _handleBackPress(): boolean {
    return this.backPressed();
  }

  render() {
    const { videoArray } = this.state;
    const landscape = this.root.orientation === 'landscape';
    return (
      <View style={styles.page}>
        {videoArray.length > 0 && (
          <Playlist ref={this.playlist} videos={videoArray} landscape={landscape} bufferingCovers screen={this} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } });
