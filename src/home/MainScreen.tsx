import { createRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { device } from '../platform/device';
import { drawing } from '../platform/drawing';
import { log } from '../platform/log';
import type { FamilySession, HeaderOptions, ScreenContext, ScreenNavigation } from '../shell';
import { ScreenBase } from '../shell';
import { grey, IconButton, Text } from '../ui';
import { Banner } from './components/Banner';
import { Drawer, type DrawerHandle } from './components/Drawer';
import { LanguageToggle } from './components/LanguageToggle';
import { TileGrid } from './components/TileGrid';
import { fetchMembers } from './members';
import { Menu } from './menu/Menu';
import { langPack } from './texts';
import { type Tile } from './tiles';
import { toggleLanguage } from './toggleLanguage';

interface MainState {
  /** The member as the page shows them; null until the member accounts have been asked for. */
  asyncStorage: FamilySession | null;
  drawerIsOpened: boolean;
}

/**
 * The home screen: the school's banner with the member's card, and the features that the school has switched on. It
 * fetches nothing by itself: who opens it, or changes the member, calls `_fetchMemberList`.
 */
export class MainScreen extends ScreenBase<object, MainState> {
  readonly screenName = 'MainScreen';

  override state: MainState = { asyncStorage: null, drawerIsOpened: false };

  /** The home screen that was opened last: its header reaches it here. */
  private static current: MainScreen | null = null;

  private readonly drawer = createRef<DrawerHandle>();

  private readonly mainOpacity = new Animated.Value(0);

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { appTitles, appType, language } = app.state;
    return {
      title: appTitles[appType][language],
      left: (
        <IconButton
          name="menu"
          label="menu"
          color={grey.white}
          size={22}
          onPress={() => MainScreen.current?._toggleControlPanel()}
        />
      ),
      right: <LanguageToggle language={language} onPress={() => void toggleLanguage(app)} />,
    };
  }

  override willMount(): void {
    MainScreen.current = this;
  }

  override didMount(): void {
    const ended = { startupStatus: '', startupCount: 0, startupTotal: 0, startupDisplay: false };
    this.app.merge({ globalNavigation: this.navigation, isRefreshing: true, ...ended });
  }

  override shouldRedraw(): boolean {
    return true;
  }

  override _handleBackPress(): boolean {
    if (this.state.drawerIsOpened) {
      this._closeControlPanel();
      return true;
    }
    const texts = langPack[this.language];
    this.app._alert(texts.hints, texts.exitMsg, [
      { text: texts.confirm, onPress: () => device.closeApp() },
      { text: texts.cancel },
    ]);
    return true;
  }

  _openControlPanel(): void {
    this.drawer.current?.openDrawer();
  }

  _closeControlPanel(): void {
    this.drawer.current?.closeDrawer();
  }

  _toggleControlPanel(): void {
    if (this.state.drawerIsOpened) this._closeControlPanel();
    else this._openControlPanel();
  }

  private drawerOpened(): void {
    log('drawerOnOpen');
    this.setState({ drawerIsOpened: true });
  }

  private drawerClosed(): void {
    log('drawerOnClose');
    this.setState({ drawerIsOpened: false }, () => this.root.references.menu?.setState({ memberListIsOpened: false }));
  }

  _fetchMemberList(): void {
    void fetchMembers(this.app).then(() =>
      this.setState({ asyncStorage: this.root.asyncStorage }, () => this._animateOpacity()),
    );
  }

  _animateOpacity(): void {
    Animated.timing(this.mainOpacity, {
      toValue: 1,
      duration: 1250,
      useNativeDriver: drawing.nativeAnimations,
    }).start(() => log('_animateOpacityDone'));
  }

  _openTile({ tap }: Tile): void {
    if (typeof tap === 'string') return;
    const calendar = tap.calendar && { displayCalendar: !this.root.hideCalendar };
    this.navigation.navigate(tap.route, { ...tap.params, ...calendar });
  }

  render() {
    const { asyncStorage: member } = this.state;
    if (!member) {
      return (
        <View style={[styles.page, styles.waiting]}>
          <Text style={styles.wait}>Please wait...</Text>
        </View>
      );
    }
    const { screenWidth, safeScreenHeight, themeColor } = this.root;
    const tablet = isTabletSize(device.windowSize());
    const shown = { root: this.root, member, tablet };
    return (
      <View style={styles.page}>
        <Drawer
          ref={this.drawer}
          open={this.state.drawerIsOpened}
          pageWidth={screenWidth}
          width={screenWidth * (tablet ? 2 / 5 : 3 / 4)}
          height={safeScreenHeight}
          onOpen={() => this.drawerOpened()}
          onClose={() => this.drawerClosed()}
          content={<Menu screenProps={this.props.screenProps} tablet={tablet} />}
        >
          <Animated.View style={[styles.all, { opacity: this.mainOpacity }]}>
            <Banner {...shown} />
            <View style={[styles.bar, { backgroundColor: themeColor }]} />
            <TileGrid {...shown} onPress={(tile) => this._openTile(tile)} />
          </Animated.View>
          {this.state.drawerIsOpened && <View style={StyleSheet.absoluteFill} />}
        </Drawer>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  page: { flex: 1, backgroundColor: grey.white },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  wait: { fontSize: 15, color: '#000' },
  bar: { height: 5 },
});
