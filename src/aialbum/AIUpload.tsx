import { ScrollView, StyleSheet, View } from 'react-native';
import type { LiveScreens } from '../shell';
import { Button, ProgressBox } from '../ui';
import { AIScreen, ifOpen } from './AIScreen';
import { tell } from './alerts';
import { removeFaces } from './calls';
import { pageStyles } from './components/page';
import { pageMargin, TopBar } from './components/TopBar';
import { type Pose, poses } from './records';
import { FaceTile } from './setup/components/FaceTile';
import { nothingTaken } from './setup/takenPhotos';
import { poseTexts, uploadTexts } from './setup/texts';
import { uploadFaces } from './setup/uploadFaces';
import { uploadCount } from './setup/uploadRules';
import { hasFaces, withFaces } from './shared';

interface AIUploadState {
  /** The button whose work is under way; neither starts anything meanwhile. */
  working: 'retake' | 'upload' | null;
  uploading: boolean;
  uploadProgress: number;
}

/** Shows the three photos that were just taken, or those that the service holds: to send, to keep or to take again. */
export class AIUpload extends AIScreen<'AIUpload', AIUploadState> {
  readonly screenName = 'AIUpload';
  override state: AIUploadState = { working: null, uploading: false, uploadProgress: 0 };

  private get capture(): LiveScreens['AIFaceDetector'] | undefined {
    return ifOpen(this.root.references.AIFaceDetector);
  }

  private get showsStored(): boolean {
    return this.params.from === 'AIConsent' && hasFaces(this.shared);
  }

  private readonly photoOf = (pose: Pose): string => this.capture?.state[`${pose}Taken`] ?? '';

  override _handleBackPress(): boolean {
    return true;
  }

  /** What follows goes on whatever the outcome. */
  async _removeAllFile(): Promise<void> {
    await removeFaces(this.service, '_fetchRemoveAllFace2');
  }

  private async work(working: 'retake' | 'upload', steps: () => Promise<void>): Promise<void> {
    // A slow phone still takes taps here while the next screen comes up, and this one removes the stored faces.
    if (this.state.working || !this.navigation.isOnTop) return;
    this.setState({ working });
    await this._removeAllFile();
    if (this.closed) return this.hub?._fetchFace();
    await steps();
    this.setState({ working: null });
  }

  private readonly retake = async (): Promise<void> => {
    const fromCapture = this.params.from === 'AIFaceDetector';
    if (fromCapture) await this.capture?.setStateAsync(nothingTaken);
    await this.hub?.share(withFaces([]));
    if (fromCapture) return this.navigation.goBack();
    this.withCamera(() => {
      this.navigation.goBack();
      this.navigation.navigate('AIFaceDetector', this.handOver);
    });
  };

  readonly _uploadFile = async (): Promise<void> => {
    const { isStale } = this.begin();
    this.setState({ uploading: true, uploadProgress: 0 });
    const error = await uploadFaces({
      service: this.service,
      photoOf: this.photoOf,
      count: () => uploadCount(this.shared.faceInitStatus),
      onProgress: (uploadProgress) => this.setState({ uploadProgress }),
      isStale,
    });
    if (isStale()) return;
    this.setState({ uploading: false, uploadProgress: 0 });
    if (error) return tell(this.language, uploadTexts[this.language][error]);
    await new Promise<void>((resolve) => (this.hub ? this.hub._fetchFace(resolve) : resolve()));
    this.openWalkthrough();
  };

  private openWalkthrough(): void {
    if (!this.closed) this.navigation.navigate('AISetupDone', this.handOver);
  }

  private readonly onMainButton = (): void => {
    if (!this.showsStored) void this.work('upload', this._uploadFile);
    else if (!this.state.working) this.openWalkthrough();
  };

  render() {
    const { showsStored } = this;
    const { working, uploading, uploadProgress } = this.state;
    const texts = uploadTexts[this.language];
    const { front, side } = poseTexts[this.language];
    const photos =
      this.params.from === 'AIFaceDetector'
        ? poses.map(this.photoOf)
        : this.shared.faceData.map(({ signed_url }) => signed_url.sign_url);
    return (
      <View style={pageStyles.white}>
        <TopBar
          title={showsStored ? texts.haveUploaded : texts.pleaseConfirm}
          hint={texts.canRetake}
          onClose={this.leaveSetup}
        />
        <ScrollView contentContainerStyle={styles.tiles}>
          {photos.map((uri, index) => uri !== '' && <FaceTile key={index} uri={uri} label={index ? side : front} />)}
        </ScrollView>
        <View style={pageStyles.buttons}>
          <Button
            kind="outlined"
            label={texts.retake}
            busy={working === 'retake'}
            onPress={() => void this.work('retake', this.retake)}
            style={pageStyles.fill}
          />
          <Button
            label={showsStored ? texts.reserve : texts.upload}
            busy={working === 'upload' && !uploading}
            onPress={this.onMainButton}
            style={pageStyles.fill}
          />
        </View>
        {uploading && (
          <ProgressBox
            title={texts.uploadProgress}
            caption={`${uploadProgress}%`}
            value={uploadProgress / 100}
            barColor={this.root.themeColor}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ tiles: { alignItems: 'center', gap: pageMargin, padding: pageMargin } });
