import { createRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { ResumableZoom } from 'react-native-zoom-toolkit';
import { rendering } from '../../platform/rendering';
import { files } from '../../platform/files';
import { imageTools, type Size } from '../../platform/imageTools';
import { CapturableImage } from '../../platform/viewCapture';
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { ScreenBase } from '../../shell';
import { grey, HeaderButton, IconButton, showMessage, showQuestion, Text } from '../../ui';
import { cutOut, type CutOut } from './cutOut';
import { frameOf } from './frame';
import { Corners, Guide } from './PhotoFrame';
import { langPack } from './texts';

interface CropperState {
  /** The photo's size in pixels; 0 until it is known. */
  actualSize: Size;
  /** The photo is being moved: it lets the guide show through. */
  isScrolling: boolean;
  /** In degrees, about the horizontal axis, the vertical one and the screen's own. They grow and grow. */
  rotateX: number;
  rotateY: number;
  rotateZ: number;
}

type Axis = 'rotateX' | 'rotateY' | 'rotateZ';

/** Of the frame the photo leaves so much free at each side, which a blurred copy of it fills. */
const margin = 15;
const maxZoom = 8;

/** The photo is not wanted. */
const drop = (photo: CutOut): void => void files.remove(photo.uri).catch(() => undefined);

/** Lets the member frame a new photo for the attendance system, and hands it to the home screen. */
export class ImageCropper extends ScreenBase<'ImageCropper', CropperState> {
  readonly screenName = 'ImageCropper';

  override state: CropperState = {
    actualSize: { width: 0, height: 0 },
    isScrolling: false,
    rotateX: 0,
    rotateY: 0,
    rotateZ: 0,
  };

  /** The cropper that was opened last: its header reaches it here. */
  private static current: ImageCropper | null = null;

  private readonly turned = {
    rotateX: new Animated.Value(0),
    rotateY: new Animated.Value(0),
    rotateZ: new Animated.Value(0),
  };
  private readonly captured = createRef<View>();
  /** From a tap on "Done" until its alert is closed: the header lies outside the busy overlay. */
  private isCropping = false;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { title, cancel, done } = langPack[app.state.language];
    return {
      title,
      left: <HeaderButton label={cancel} onPress={() => ImageCropper.current?._backPressed()} />,
      right: <HeaderButton label={done} onPress={() => ImageCropper.current?.finish()} />,
    };
  }

  private get photoUri(): string {
    return this.props.params.photoUri;
  }

  private get isReady(): boolean {
    const { width, height } = this.state.actualSize;
    return width > 0 && height > 0;
  }

  override willMount(): void {
    ImageCropper.current = this;
    // A photo whose size can't be read leaves the waiting text; the way back stays open.
    imageTools.size(this.photoUri).then(
      (actualSize) => this.after(1000, () => this.setState({ actualSize })),
      () => undefined,
    );
  }

  override get hasUnsent(): boolean {
    return true;
  }

  _backPressed(): boolean {
    return this._handleBackPress();
  }

  private finish(): void {
    if (this.isReady) void this._cropAndUpload();
  }

  async _cropAndUpload(): Promise<void> {
    if (this.isCropping) return;
    this.isCropping = true;
    const { isStale } = this.begin();
    const photo = await this.whileBusy(() => cutOut(this.captured, this.root)).catch(() => null);
    if (isStale()) return photo ? drop(photo) : undefined;
    if (photo) return this.confirm(photo);
    const { message, cropFailure, iGotIt } = langPack[this.language];
    showMessage(message, cropFailure, iGotIt, () => (this.isCropping = false));
  }

  private confirm(photo: CutOut): void {
    const { message, doYouUpload, yes, no } = langPack[this.language];
    let isHandedOver = false;
    const dropUnused = this.keep(() => isHandedOver || drop(photo));
    const handOver = () => {
      isHandedOver = true;
      this.root.references.MainScreen?._finishCrop(photo);
      this.navigation.goBack();
    };
    const decline = () => {
      dropUnused();
      this.isCropping = false;
    };
    const buttons = [
      { text: yes, onPress: handOver },
      { text: no, onPress: decline },
    ];
    showQuestion({ title: message, message: doYouUpload, buttons, onUnanswered: decline });
  }

  private turn(axis: Axis, degrees: number): void {
    const angle = this.state[axis] + degrees;
    this.setState({ [axis]: angle } as Pick<CropperState, Axis>);
    Animated.timing(this.turned[axis], {
      toValue: angle,
      duration: 350,
      useNativeDriver: rendering.nativeAnimations,
    }).start();
  }

  private readonly moveStarts = () => {
    if (!this.state.isScrolling) this.setState({ isScrolling: true });
  };
  private readonly moveEnds = () => this.setState({ isScrolling: false });

  private renderPhoto(area: Size, side: number) {
    const angle = (axis: Axis) =>
      this.turned[axis].interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] });
    const transform = [{ rotateX: angle('rotateX') }, { rotateY: angle('rotateY') }, { rotateZ: angle('rotateZ') }];
    return (
      <View ref={this.captured} collapsable={false} style={[styles.layer, area]}>
        <ResumableZoom
          maxScale={maxZoom}
          decay={false}
          onPanStart={this.moveStarts}
          onPanEnd={this.moveEnds}
          onPinchStart={this.moveStarts}
          onPinchEnd={this.moveEnds}
        >
          <Animated.View style={[styles.middle, area, { transform, opacity: this.state.isScrolling ? 0.6 : 1 }]}>
            <View style={[styles.photo, { width: side, height: side }]}>
              <CapturableImage uri={this.photoUri} fit="cover" blur={25} style={StyleSheet.absoluteFill} />
              <CapturableImage uri={this.photoUri} fit="contain" zoom={4} style={styles.whole} />
            </View>
          </Animated.View>
        </ResumableZoom>
      </View>
    );
  }

  private renderTools() {
    const texts = langPack[this.language];
    return (
      <View style={styles.tools}>
        <IconButton
          name="swap-horizontal"
          label={texts.flipSideways}
          color={grey.white}
          onPress={() => this.turn('rotateY', 180)}
        />
        <IconButton name="refresh" label={texts.turn} color={grey.white} onPress={() => this.turn('rotateZ', 90)} />
        <IconButton
          name="swap-vertical"
          label={texts.flipUpsideDown}
          color={grey.white}
          onPress={() => this.turn('rotateX', 180)}
        />
      </View>
    );
  }

  render() {
    if (!this.isReady) {
      return (
        <View style={[styles.page, styles.middle]}>
          <Text style={styles.wait}>{langPack[this.language].pleaseWait}</Text>
        </View>
      );
    }
    const frame = frameOf(this.root);
    const area = { width: this.root.screenWidth, height: this.root.safeScreenHeight };
    return (
      <View style={styles.page}>
        <Guide frame={frame} />
        {this.renderPhoto(area, frame.width)}
        <Corners frame={frame} />
        {this.renderTools()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000', overflow: 'hidden' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  wait: { fontSize: 15, color: grey.white, textAlign: 'center', paddingHorizontal: 30 },
  layer: { position: 'absolute', left: 0, top: 0 },
  photo: { overflow: 'hidden' },
  whole: { position: 'absolute', left: margin, top: margin, right: margin, bottom: margin },
  tools: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
});
