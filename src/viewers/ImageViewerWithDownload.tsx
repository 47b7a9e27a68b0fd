import { StyleSheet, View } from 'react-native';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { ZoomablePhoto } from '../ui/photos';
import { ShareButton } from './components/headerButtons';
import { shareResource } from './shareResource';

interface ImageViewerState {
  /** The page's size, 0 until its first layout. */
  width: number;
  height: number;
}

/** One picture on white. */
export class ImageViewerWithDownload extends ScreenBase<'ImageViewerWithDownload', ImageViewerState> {
  readonly screenName = 'ImageViewerWithDownload';
  override readonly orientation = 'free';
  override state: ImageViewerState = { width: 0, height: 0 };

  static override headerOptions(
    { params }: ScreenNavigation<'ImageViewerWithDownload'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const share = () => app.state.references.ImageViewerWithDownload?._shareResource();
    return { title: 'Image Viewer', right: params.isDownload !== false && <ShareButton onPress={share} /> };
  }

  _shareResource(): void {
    void shareResource(this, this.props.params.imageUrl);
  }

  render() {
    const { imageUrl } = this.props.params;
    const { width, height } = this.state;
    return (
      <View
        style={styles.page}
        onLayout={({ nativeEvent: { layout } }) => this.setState({ width: layout.width, height: layout.height })}
      >
        {width > 0 && imageUrl ? <ZoomablePhoto address={imageUrl} size={{ width, height }} maxScale={5} /> : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#FFF', overflow: 'hidden' } });
