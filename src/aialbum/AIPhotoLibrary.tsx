import { Pressable, StyleSheet, View } from 'react-native';
import { gallery } from '../platform/gallery';
import { ScreenBase, tellRefusal } from '../shell';
import { grey, Text, touchSize } from '../ui';
import { DeviceGrid } from '../ui/photos';
import { askYesNo } from './alerts';
import { pageStyles } from './components/page';
import { TopBar } from './components/TopBar';
import { libraryTexts } from './texts';

interface AIPhotoLibraryState {
  /** One at most. */
  selectedPhotos: string[];
}

/** The photos on the phone, of which one goes to the screen that opened it. */
export class AIPhotoLibrary extends ScreenBase<'AIPhotoLibrary', AIPhotoLibraryState> {
  readonly screenName = 'AIPhotoLibrary';
  override readonly orientation = 'unchanged';
  override state: AIPhotoLibraryState = { selectedPhotos: [] };

  override _handleBackPress(): boolean {
    return true;
  }

  private readonly choose = (uri: string): void => {
    const selectedPhotos = this.state.selectedPhotos.includes(uri) ? [] : [uri];
    this.setState({ selectedPhotos });
    this.navigation.setParams({ selectedPhotos: selectedPhotos.length });
  };

  private readonly done = async (): Promise<void> => {
    const { isStale } = this.begin('done');
    // An iPhone may first have to fetch it from the cloud.
    const [photoUri] = await this.whileBusy(() => Promise.all(this.state.selectedPhotos.map(gallery.fileOf)));
    if (!photoUri || isStale()) return;
    this.params.parent.setState({ photoUri, retake: true });
    this.navigation.goBack();
  };

  private readonly onClose = (): void => {
    const goBack = () => this.navigation.goBack();
    if (this.state.selectedPhotos.length === 0) goBack();
    else askYesNo(this.language, 'message', libraryTexts[this.language].remind, goBack);
  };

  private readonly onRefused = (): void => tellRefusal(this.app, 'photoLibrary');

  render() {
    const { selectedPhotos } = this.state;
    const texts = libraryTexts[this.language];
    const hasChoice = selectedPhotos.length > 0;
    const done = (
      <Pressable role="button" disabled={!hasChoice} onPress={this.done} style={styles.done}>
        <Text style={[styles.doneText, { color: hasChoice ? '#000' : grey.disabled }]}>{texts.done}</Text>
      </Pressable>
    );
    return (
      <View style={pageStyles.white}>
        <TopBar title={texts.title} centred left={done} onClose={this.onClose} />
        <DeviceGrid
          kind="photo"
          selected={selectedPhotos}
          markColor={this.root.themeColor}
          onPress={this.choose}
          onRefused={this.onRefused}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  done: { minWidth: touchSize, minHeight: touchSize, justifyContent: 'center', marginRight: -10 },
  doneText: { fontSize: 16, fontWeight: '700' },
});
