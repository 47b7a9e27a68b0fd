import { createRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Countdown } from '../lib/countdown';
import { Image } from '../platform/image';
import { rnLog } from '../platform/log';
import { system } from '../platform/system';
import { tellRefusal } from '../shell';
import { grey, radius, showQuestion, Text, typography } from '../ui';
import { aiAlbumPictures } from '../ui/pictures';
import { AIScreen } from './AIScreen';
import { pageStyles } from './components/page';
import { pageMargin, TopBar } from './components/TopBar';
import { type Pose, poses } from './records';
import { AIFaceCamera, type AIFaceCameraHandle, type FaceEvent } from './setup/components/AIFaceCamera';
import { GuidanceBanner, ReadingsPanel } from './setup/components/Guidance';
import { PhotoPreview } from './setup/components/PhotoPreview';
import { PoseMarkers } from './setup/components/PoseMarkers';
import { judge, passes, type Readings, sameReadings } from './setup/judge';
import { currentPose, keepPhoto, nothingTaken, type TakenPhotos } from './setup/takenPhotos';
import { captureTexts } from './setup/texts';
import { commonTexts } from './texts';

interface AIFaceDetectorState extends TakenPhotos {
  /** The photos are on their way, or have arrived. */
  areSent: boolean;
  isFrontCamera: boolean;
  countDown: number;
  canTakePhoto: boolean;
  readings: Readings | null;
  /** The hold before a photo is running. */
  pleaseKeep: boolean;
  tempShowUri: string;
  titleBarHeight: number;
  bottomBarHeight: number;
  cameraWidth: number;
  cameraHeight: number;
}

/** Guides the child through three poses, and takes each photo by itself once a frame passes every test. */
export class AIFaceDetector extends AIScreen<'AIFaceDetector', AIFaceDetectorState> {
  readonly screenName = 'AIFaceDetector';
  override state: AIFaceDetectorState = {
    ...nothingTaken,
    areSent: false,
    isFrontCamera: true,
    countDown: 5,
    canTakePhoto: false,
    readings: null,
    pleaseKeep: false,
    tempShowUri: '',
    titleBarHeight: 0,
    bottomBarHeight: 0,
    cameraWidth: 0,
    cameraHeight: 0,
  };

  private readonly camera = createRef<AIFaceCameraHandle>();
  /** From the start of a hold until its preview has ended. Not in the state: the next frame may come before a render. */
  private isCapturing = false;

  override didMount(): void {
    const { parentReminder, iAmReadyFront, iAmReadyRear } = captureTexts[this.language];
    const { message, cancel } = commonTexts[this.language];
    const start = (isFrontCamera: boolean) => this.setState({ isFrontCamera }, () => this._countDown());
    showQuestion({
      title: message,
      message: parentReminder,
      buttons: [
        { text: iAmReadyFront, onPress: () => start(true) },
        { text: iAmReadyRear, onPress: () => start(false) },
        { text: cancel, style: 'cancel', onPress: () => this.navigation.leave() },
      ],
    });
  }

  override _handleBackPress(): boolean {
    return true;
  }

  override get hasUnsent(): boolean {
    const { state } = this;
    return !state.areSent && poses.some((pose) => state[`${pose}Taken`]);
  }

  _countDown(): void {
    const countdown = new Countdown((countDown) => {
      this.setState({ countDown });
      if (countDown === 0) this.after(1000, () => this.setState({ canTakePhoto: true }));
    });
    countdown.start(this.state.countDown);
    this.keep(() => countdown.stop());
  }

  readonly _onFacesDetected = ({ faces }: FaceEvent): void => {
    if (this.isCapturing) return;
    const pose = currentPose(this.state);
    const readings = judge(faces, pose ?? 'front', system.os);
    if (!readings) return;
    if (!sameReadings(readings, this.state.readings)) this.setState({ readings });
    if (!pose || this.state.cameraWidth === 0 || !passes(readings)) return;
    this.isCapturing = true;
    this.setState({ pleaseKeep: true });
    this.after(3000, () => void this._takePhoto(pose));
  };

  /** An iPhone asks only now whether the camera may be used. */
  private readonly onCameraRefused = (): void => tellRefusal(this.app, 'photoCamera');

  /** After a failure the judging resumes for the same pose. */
  async _takePhoto(pose: Pose): Promise<void> {
    this.setState({ pleaseKeep: false });
    const photo = await this.camera.current?.takePhoto();
    if (photo) rnLog('thePhoto', photo);
    const uri = photo && (await keepPhoto(photo.path));
    if (uri) this._savePhoto(pose, uri);
    else this.isCapturing = false;
  }

  _savePhoto(pose: Pose, uri: string): void {
    this.setState((state) => ({ ...state, [`${pose}Taken`]: uri, tempShowUri: uri }));
  }

  private readonly endPreview = (): void => {
    this.isCapturing = false;
    this.setState({ tempShowUri: '' });
    if (!currentPose(this.state)) this.after(1500, this.openUpload);
  };

  private readonly openUpload = (): void =>
    this.whenOnTop(() => this.navigation.navigate('AIUpload', { ...this.handOver, from: 'AIFaceDetector' }));

  private readonly onCameraLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent): void =>
    this.setState({ cameraWidth: layout.width, cameraHeight: layout.height });

  private readonly onTitleLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent): void =>
    this.setState({ titleBarHeight: layout.height });

  private readonly onPanelHeight = (height: number): void =>
    this.setState(({ bottomBarHeight }) => ({ bottomBarHeight: bottomBarHeight || height }));

  private renderCameraArea() {
    const { isFrontCamera, canTakePhoto, readings, tempShowUri, titleBarHeight, bottomBarHeight } = this.state;
    const pose = currentPose(this.state);
    const takenCount = pose ? poses.indexOf(pose) : poses.length;
    const previews = tempShowUri !== '';
    const looks = canTakePhoto && !previews;
    const side = this.root.screenWidth - 2 * pageMargin;
    const panelTop = pageMargin + bottomBarHeight;
    // Over a corner of the photo that was just taken, else just above the readings.
    const counterPlace = previews
      ? { left: pageMargin + 18, bottom: panelTop + pageMargin + 18 }
      : { left: pageMargin, bottom: pose && readings ? panelTop + 4 : pageMargin };
    return (
      <View testID="camera-area" onLayout={this.onCameraLayout} style={styles.area}>
        {looks && (
          <AIFaceCamera
            ref={this.camera}
            width={this.state.cameraWidth}
            height={this.state.cameraHeight}
            device={isFrontCamera ? 'front' : 'back'}
            onFacesDetected={this._onFacesDetected}
            onRefused={this.onCameraRefused}
          />
        )}
        <Image source={aiAlbumPictures.facemask1} alt="" contentFit="contain" style={{ width: side, height: side }} />
        {looks && <PoseMarkers takenCount={takenCount} />}
        {pose && readings && (
          <>
            {!previews && (
              <GuidanceBanner
                pose={pose}
                isFrontCamera={isFrontCamera}
                pleaseKeep={this.state.pleaseKeep}
                top={titleBarHeight}
              />
            )}
            <ReadingsPanel readings={readings} onHeight={this.onPanelHeight} />
          </>
        )}
        {previews && (
          <PhotoPreview
            uri={tempShowUri}
            top={titleBarHeight + pageMargin}
            bottom={panelTop + pageMargin}
            onEnd={this.endPreview}
          />
        )}
        <Text style={[styles.counter, counterPlace]}>{`${takenCount}/${poses.length}`}</Text>
        {!canTakePhoto && (
          <View style={styles.veil}>
            <Text role="timer" style={styles.countDown}>
              {this.state.countDown}
            </Text>
          </View>
        )}
      </View>
    );
  }

  render() {
    const { title, pleaseRotate } = captureTexts[this.language];
    return (
      <View style={pageStyles.white}>
        {this.root.currentScreen === this.screenName && this.renderCameraArea()}
        <TopBar title={title} hint={pleaseRotate} onClose={this.leaveSetup} onLayout={this.onTitleLayout} />
      </View>
    );
  }
}

const centred = { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  area: { ...centred, backgroundColor: '#000' },
  veil: { ...centred, backgroundColor: 'rgba(0,0,0,0.2)' },
  countDown: { fontSize: 96, fontWeight: '700', color: grey.white },
  counter: {
    ...typography.heading,
    position: 'absolute',
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: radius.m,
    color: grey.white,
    backgroundColor: '#222',
  },
});
