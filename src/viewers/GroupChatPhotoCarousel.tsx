import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { rnLog } from '../platform/log';
import { maySavePhotos, ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { showMessage } from '../ui';
import { PhotoPager, type PhotoPagerHandle } from '../ui/photos';
import { BackButton, SaveButton } from './components/headerButtons';
import { savePhotos } from './savePhotos';
import { carouselPack } from './texts';

interface CarouselState {
  viewWidth: number;
  viewHeight: number;
}

/** Photos side by side on black; the header's button saves them all. */
export class GroupChatPhotoCarousel extends ScreenBase<'GroupChatPhotoCarousel', CarouselState> {
  readonly screenName = 'GroupChatPhotoCarousel';
  override readonly orientation = 'free';
  override state: CarouselState = { viewWidth: 0, viewHeight: 0 };

  private readonly pager = createRef<PhotoPagerHandle>();
  /** What a failure has left: the next tap on "Save" saves none of the others twice. */
  private left: string[] = [];

  static override headerOptions(
    navigation: ScreenNavigation<'GroupChatPhotoCarousel'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    return {
      title: 'Image Viewer',
      left: <BackButton onPress={() => navigation.goBack()} />,
      right: <SaveButton onPress={() => app.state.references.GroupChatPhotoCarousel?._shareResource()} />,
    };
  }

  private get photos(): string[] {
    return this.props.params.photos;
  }

  override willMount(): void {
    rnLog('photos', this.photos);
  }

  override didMount(): void {
    this.after(550, () => this.pager.current?.show(this.props.params.activeIndex));
  }

  _shareResource(): void {
    void this.unlessRunning('save', async () => {
      if (!(await maySavePhotos(this.language))) return;
      const left = this.photos.filter((photo) => this.left.includes(photo));
      this.left = await this.whileBusy(() => savePhotos(left.length > 0 ? left : this.photos));
      const { message, sharingCompleted, notSaved, iGotIt } = carouselPack[this.language];
      showMessage(message, this.left.length > 0 ? notSaved : sharingCompleted, iGotIt);
    });
  }

  render() {
    return (
      <View style={styles.page}>
        <PhotoPager
          ref={this.pager}
          photos={this.photos}
          maxScale={10}
          onLayout={({ width, height }) =>
            this.setState({ viewWidth: width, viewHeight: height }, () => rnLog('Dimensions', this.state))
          }
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } });
