/*
 * Leads from a scanned code through a book lookup to a stored list and a shared workbook. The
 * route's `displayMode` picks the camera, the found volumes or the import list, while the state
 * holds the rows of both lists and `cameraActivated`, the gate for scans. A code shuts the gate
 * and starts the lookup; adding a volume, or going back, opens it again. The header's buttons call
 * the same instance, so mode and gate have to be changed together.
 */
import { StyleSheet, View } from 'react-native';
import { device } from '../../platform/device';
import { haptics } from '../../platform/haptics';
import { ScreenBase } from '../../shell';
import { Audio, grey, ListFrame, showMessage, showQuestion, showToast, space } from '../../ui';
import { CentredText } from '../CentredText';
import { findVolumes } from './calls';
import { exportList } from './exportList';
import { scannerHeader } from './header';
import { importList } from './importList';
import { Scanner } from './Scanner';
import { langPack } from './texts';
import type { BookVolume } from './volume';
import { VolumeCard } from './VolumeCard';

interface BarcodeCameraState {
  /** What the lookup found. */
  dataSource: readonly BookVolume[];
  /** The import list. */
  excelSource: readonly BookVolume[];
  cameraActivated: boolean;
}

/**
 * Merged into the state to resume scanning: it drops the lookup's result and opens the gate, but
 * leaves `excelSource` as it is.
 */
const scanning = { dataSource: [], cameraActivated: true };

/** Scans books, looks them up, and exports them as a sheet for the library's import. */
export class BarcodeCamera extends ScreenBase<'BarcodeCamera', BarcodeCameraState> {
  readonly screenName = 'BarcodeCamera';
  override state: BarcodeCameraState = { dataSource: [], excelSource: [], cameraActivated: false };

  private _beepSound: Audio | undefined;
  private isExporting = false;

  static override headerOptions = scannerHeader;

  override didMount(): void {
    // The camera stays off until the stored list is read, so a scan can't come before it.
    void importList.read().then((excelSource) => this.setState({ excelSource, cameraActivated: true }));
  }

  override willUnmount(): void {
    this._beepSound?.release();
  }

  readonly onScanResult = ({ data }: { data: string }): void => {
    // The camera runs on while the screen slides out, or lies beneath another.
    if (this.closed || !this.state.cameraActivated || this.root.currentScreen !== this.screenName) return;
    // Shuts the gate for the frames that follow. It also takes the scanner off the page, which
    // stays black during the lookup.
    this.setState({ cameraActivated: false });
    haptics.vibrate(500);
    this.beep();
    void this._onBarcodeScanned(data.replace(/\s/g, ''));
  };

  private beep(): void {
    this._beepSound?.stop();
    this._beepSound?.release();
    this.after(0, () => {
      // Plays once loaded, then releases itself, as it does after a load error. The field lets the
      // next scan or the unmount release it sooner.
      const sound: Audio = new Audio(require('../../../assets/sounds/beep.mp3') as number, (error) =>
        error ? sound.release() : sound.play(() => sound.release()),
      );
      this._beepSound = sound;
    });
  }

  async _onBarcodeScanned(code: string): Promise<void> {
    const { isStale } = this.begin('lookup');
    const dataSource = await findVolumes(code);
    if (isStale()) return;
    // A failed lookup also gives an empty list, so it ends in this message too. Scanning resumes
    // when the message is closed.
    if (dataSource.length === 0) return this.tell('noMatchedRecord', () => this.setState(scanning));
    this.setState({ dataSource });
    this._swapToPicker();
  }

  private readonly add = (volume: BookVolume): void => void this.unlessRunning('add', () => this.store(volume));

  private async store(volume: BookVolume): Promise<void> {
    const excelSource = await importList.add(volume);
    // Null means that storing failed: the found volumes stay on the page for another try.
    if (!excelSource) return;
    this.setState({ ...scanning, excelSource });
    // The rows are already gone here, but the mode changes back to the camera when the toast
    // appears.
    showToast({ kind: 'success', text: langPack[this.language].addSuccess, onShow: () => this._swapToCamera() });
  }

  openList(): void {
    // Shuts the gate while the list is open; `returnToScanner` opens it again.
    this.setState({ dataSource: [], cameraActivated: false });
    this._swapToExcel();
  }

  /**
   * `onEmptied` runs once the emptied list is in the state, and not after a "no" or a failure.
   */
  askToEmptyList(question: 'emptyListAlert' | 'shareDoneAlert' = 'emptyListAlert', onEmptied?: () => void): void {
    const texts = langPack[this.language];
    const empty = async () => {
      const excelSource = await importList.empty();
      if (excelSource) this.setState({ excelSource }, onEmptied);
    };
    showQuestion({
      title: texts.message,
      message: texts[question],
      buttons: [{ text: texts.yes, onPress: () => void empty() }, { text: texts.no }],
    });
  }

  async _exportExcel(): Promise<void> {
    if (this.isExporting) return;
    const { isStale } = this.begin();
    this.isExporting = true;
    const outcome = await exportList(this.language, isStale);
    // Reset before the stale check, because a return there would otherwise block later exports.
    this.isExporting = false;
    if (isStale() || outcome === 'cancelled') return;
    // The outcomes left for `tell` are themselves keys of the texts.
    if (outcome === 'shared') this.askToEmptyList('shareDoneAlert', () => this.returnToScanner());
    else this.tell(outcome);
  }

  private tell(key: keyof typeof langPack.zh, onClose?: () => void): void {
    const texts = langPack[this.language];
    showMessage(texts.message, texts[key], texts.iGotIt, onClose);
  }

  _swapToCamera(): void {
    this.navigation.setParams({ displayMode: 'camera' });
  }

  _swapToPicker(): void {
    this.navigation.setParams({ displayMode: 'picker' });
  }

  _swapToExcel(): void {
    this.navigation.setParams({ displayMode: 'excel' });
  }

  private returnToScanner(): void {
    this.setState(scanning);
    this._swapToCamera();
  }

  /**
   * From the picker or the list, back leads to the camera, and from the camera out of the screen.
   * True says that the press is dealt with.
   */
  _backPressed(): boolean {
    if (this.params.displayMode === 'camera') this.navigation.goBack();
    else this.returnToScanner();
    return true;
  }

  override _handleBackPress(): boolean {
    return this._backPressed();
  }

  _renderListItem(volume: BookVolume) {
    return <VolumeCard volume={volume} onAdd={this.params.displayMode === 'picker' ? this.add : undefined} />;
  }

  private renderView() {
    const { displayMode } = this.params;
    const { dataSource, excelSource, cameraActivated } = this.state;
    // With the gate shut this is false, which renders nothing.
    if (displayMode === 'camera') return cameraActivated && <Scanner onScanResult={this.onScanResult} />;
    if (displayMode === 'excel' && excelSource.length === 0) {
      return <CentredText text={langPack[this.language].emptyText} />;
    }
    // The key gives each mode a list of its own, so no scroll position carries over from one to
    // the other.
    return (
      <ListFrame
        key={displayMode}
        rows={displayMode === 'picker' ? dataSource : excelSource}
        renderRow={(volume) => this._renderListItem(volume)}
        paddingBottom={space.m}
        style={styles.list}
      />
    );
  }

  render() {
    // On this one model the page's content is drawn turned by 180 degrees.
    const isUpsideDown = device.modelId.toLowerCase() === 'fenpad 2';
    return <View style={[styles.page, isUpsideDown && styles.turned]}>{this.renderView()}</View>;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  turned: { transform: [{ rotate: '180deg' }] },
  list: { backgroundColor: grey.white },
});
