import type { LayoutChangeEvent } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { device } from '../../platform/device';
import { rnLog } from '../../platform/log';
import { orientation } from '../../platform/orientation';
import { system } from '../../platform/system';
import { RenderOn } from '../../ui/RenderOn';
import { measuredWindow } from '../rootState';
import { ScreenBase } from '../ScreenBase';
import { EditionIcon } from './EditionIcon';
import { measure } from './measure';

/** The first screen: it shows the edition's icon and measures the screen for all others. */
export class Blank extends ScreenBase<'Blank'> {
  /** As they are at each layout: an iPhone may tell them only after the first one, and turns them with itself. */
  static override contextType = SafeAreaInsetsContext;

  readonly screenName = 'Blank';

  private readonly window = measuredWindow(device);

  override _handleBackPress(): boolean {
    return true;
  }

  private view = { width: 0, height: 0 };

  /** Of a new window, after a change of the display size, Android tells the size only after the first layout. */
  override didMount(): void {
    this.after(500, () => void this.measureScreen());
  }

  readonly _onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent): Promise<void> => {
    this.view = { width: Math.trunc(layout.width), height: Math.trunc(layout.height) };
    return this.measureScreen();
  };

  private async measureScreen(): Promise<void> {
    const insets = system.os === 'ios' ? this._getSafeArea() : { top: 0, bottom: 0 };
    if (!insets) return;
    const metrics = measure(
      {
        os: system.os,
        window: measuredWindow(device),
        view: this.view,
        orientationName: await orientation.name(),
        insets,
      },
      this.root.orientation,
    );
    if (metrics) this.app.merge(metrics, () => rnLog('theFinalState', metrics));
  }

  private _getSafeArea() {
    const insets = this.context as EdgeInsets | null;
    if (insets) rnLog('getSafeArea', insets);
    return insets;
  }

  render() {
    return <RenderOn values={[this.root.orientation]}>{() => this.renderPage()}</RenderOn>;
  }

  private renderPage() {
    const { appIconTransparent, orientation: held } = this.root;
    const { width, height } = this.window;
    return (
      <View style={styles.page} onLayout={(event) => void this._onLayout(event)}>
        <EditionIcon
          appIconTransparent={appIconTransparent}
          screenWidth={width}
          screenHeight={height}
          orientation={held}
        />
      </View>
    );
  }
}

/** A white screen that opens the first one. Nothing opens it. */
export class PreBlank extends ScreenBase<'PreBlank'> {
  readonly screenName = 'PreBlank';

  override didMount(): void {
    this.after(550, () => this.navigation.navigate('Blank'));
  }

  override _handleBackPress(): boolean {
    return true;
  }

  render() {
    return <View style={styles.page} />;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFF' },
});
