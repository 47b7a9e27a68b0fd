import { Pressable, StyleSheet } from 'react-native';
import { toggled } from '../lib/toggled';
import { gallery } from '../platform/gallery';
import { ScreenBase, tellRefusal, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, IconButton, showMessage, showQuestion, space, Text, touchSize } from '../ui';
import { DeviceGrid } from '../ui/photos';
import { handBack } from './mediaPicker';
import { buttonTexts } from './texts';
import { videoLibraryTexts } from './videoLibraryTexts';

interface VideoLibraryState {
  /** One at most. */
  selectedPhotos: string[];
}

/** The videos in the phone's gallery; the chosen one goes to the screen that opened it. */
export class VideoLibrary extends ScreenBase<'VideoLibrary', VideoLibraryState> {
  readonly screenName = 'VideoLibrary';
  readonly kind = 'video';
  override readonly orientation = 'unchanged';
  override state: VideoLibraryState = { selectedPhotos: [] };

  static override headerOptions(
    { params }: ScreenNavigation<'VideoLibrary'>,
    { app }: ScreenContext,
  ): HeaderOptions | null {
    if (params.fullscreen !== false) return null;
    const { language, references } = app.state;
    const { title, upload } = videoLibraryTexts[language];
    const hasChoice = params.selectedPhotos > 0;
    const leave = () => references.VideoLibrary?.leave();
    return {
      title,
      backgroundColor: grey.white,
      tint: '#000',
      sideWidth: 64,
      left: (
        <IconButton name="chevron-back" label={buttonTexts[language].back} size={22} color="#000" onPress={leave} />
      ),
      right: (
        <Pressable
          role="button"
          onPress={() => void references.VideoLibrary?.done()}
          style={({ pressed }) => [styles.done, pressed && hasChoice && styles.pressed]}
        >
          <Text style={[styles.doneText, { color: hasChoice ? '#40a12f' : '#CCCCCC' }]}>{upload}</Text>
        </Pressable>
      ),
    };
  }

  /** The header's way back, which asks before a choice is lost. */
  leave(): void {
    const goBack = () => this.navigation.goBack();
    if (this.state.selectedPhotos.length === 0) return goBack();
    const { message, remind, yes, no } = videoLibraryTexts[this.language];
    showQuestion({ title: message, message: remind, buttons: [{ text: yes, onPress: goBack }, { text: no }] });
  }

  async done(): Promise<void> {
    const { message, noPhoto, iGotIt } = videoLibraryTexts[this.language];
    if (this.state.selectedPhotos.length === 0) return showMessage(message, noPhoto, iGotIt);
    const { isStale } = this.begin('done');
    // An iPhone may first have to fetch it from the cloud.
    const uris = await this.whileBusy(() => Promise.all(this.state.selectedPhotos.map(gallery.fileOf)));
    if (isStale()) return;
    const parent = this.params.parent as { _handleIndex1Callback(uris: string[]): void };
    handBack(this, this.openedFrom, uris, () => parent._handleIndex1Callback(uris));
  }

  private readonly toggle = (uri: string): void => {
    const selectedPhotos = toggled(this.state.selectedPhotos, uri);
    this.setState({ selectedPhotos });
    this.navigation.setParams({ selectedPhotos: selectedPhotos.length });
  };

  private readonly onRefused = (): void => tellRefusal(this.app, 'videoLibrary');

  render() {
    const { selectedPhotos } = this.state;
    return (
      <DeviceGrid kind="video" selected={selectedPhotos} limit={1} onPress={this.toggle} onRefused={this.onRefused} />
    );
  }
}

const styles = StyleSheet.create({
  done: { minHeight: touchSize, justifyContent: 'center', paddingHorizontal: space.m },
  doneText: { fontSize: 15, fontWeight: '700' },
  pressed: { opacity: 0.5 },
});
