import { StyleSheet, View } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import { device } from '../../platform/device';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../../shell';
import { grey } from '../../ui';
import { langPack } from '../texts';
import { Menu } from './Menu';

/** The drawer's content as a screen of its own. */
export class MenuScreen extends ScreenBase<'Menu'> {
  readonly screenName = null;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].menu };
  }

  /** Its menu takes the registry entry of the drawer's, which the home screen needs again afterwards. */
  override willMount(): void {
    const { menu } = this.root.references;
    this.keep(() => Object.assign(this.root.references, { menu }));
  }

  render() {
    return (
      <View style={styles.page}>
        <Menu screenProps={this.props.screenProps} tablet={isTabletSize(device.windowSize())} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
