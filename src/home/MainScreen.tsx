import { Animated, StyleSheet, View } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { device } from '../platform/device';
import { drawing } from '../platform/drawing';
import { log } from '../platform/log';
import type { FamilySession, HeaderOptions, ScreenContext, ScreenNavigation } from '../shell';
import { ScreenBase } from '../shell';
import { grey, IconButton, Text } from '../ui';
import { Banner } from './components/Banner';
import { LanguageToggle } from './components/LanguageToggle';
import { TileGrid } from './components/TileGrid';
import { fetchMembers } from './members';
import { langPack } from './texts';
import { type Tile } from './tiles';
import { toggleLanguage } from './toggleLanguage';

interface MainState {
  /** The member as the page shows them; null until the member accounts have been asked for. */
  asyncStorage: FamilySession | null;
}

/**
 * The home screen: the school's banner with the member's card, and the features that the school has switched on. It
 * fetches nothing by itself: who opens it, or changes the member, calls `_fetchMemberList`.
 */
export class MainScreen extends ScreenBase<object, MainState> {
  readonly screenName = 'MainScreen';

  override state: MainState = { asyncStorage: null };

  private readonly mainOpacity = new Animated.Value(0);

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { appTitles, appType, language } = app.state;
    return {
      title: appTitles[appType][language],
      left: <IconButton name="menu" label="menu" color={grey.white} size={22} onPress={() => undefined} />,
      right: <LanguageToggle language={language} onPress={() => void toggleLanguage(app)} />,
    };
  }

  override didMount(): void {
    const ended = { startupStatus: '', startupCount: 0, startupTotal: 0, startupDisplay: false };
    this.app.merge({ globalNavigation: this.navigation, isRefreshing: true, ...ended });
  }

  override shouldRedraw(): boolean {
    return true;
  }

  override _handleBackPress(): boolean {
    const texts = langPack[this.language];
    this.app._alert(texts.hints, texts.exitMsg, [
      { text: texts.confirm, onPress: () => device.closeApp() },
      { text: texts.cancel },
    ]);
    return true;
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
    const shown = { root: this.root, member, tablet: isTabletSize(device.windowSize()) };
    return (
      <View style={styles.page}>
        <Animated.View style={[styles.all, { opacity: this.mainOpacity }]}>
          <Banner {...shown} />
          <View style={[styles.bar, { backgroundColor: this.root.themeColor }]} />
          <TileGrid {...shown} onPress={(tile) => this._openTile(tile)} />
        </Animated.View>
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
