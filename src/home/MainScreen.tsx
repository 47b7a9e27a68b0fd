import { createRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { device } from '../platform/device';
import { rendering } from '../platform/rendering';
import type { FormFile } from '../platform/formFile';
import { rnLog } from '../platform/log';
import type { FamilySession, HeaderOptions, RootState, ScreenContext, ScreenNavigation } from '../shell';
import { endOfProgress, isSignedIn, ScreenBase } from '../shell';
import { Coverable, grey, IconButton, RenderOn, showQuestion, Text } from '../ui';
import { choosePhoto, uploadPhoto } from './attendancePhoto';
import { AttendancePhoto } from './components/AttendancePhoto';
import { Banner } from './components/Banner';
import { Drawer, type DrawerHandle } from './components/Drawer';
import { LanguageToggle, languageToggleWidth } from './components/LanguageToggle';
import { TileGrid } from './components/TileGrid';
import { fetchMembers } from './fetchMembers';
import { Menu } from './menu/Menu';
import { openTile } from './openTile';
import { sendEmail } from './sendEmail';
import { langPack } from './texts';
import type { Tile } from './tiles';
import { toggleLanguage } from './toggleLanguage';

interface MainState {
  /** The member at the end of the last member-list fetch; null before the first. The page shows the signed-in one. */
  asyncStorage: FamilySession | null;
  drawerIsOpened: boolean;
  displayAttendanceImage: boolean;
}

/**
 * The home screen: the school's banner with the member's card, and the features that the school has switched on. It
 * always shows the member of the shared state. Whoever opens it, or changes the member, calls `_fetchMemberList`.
 */
export class MainScreen extends ScreenBase<'MainScreen', MainState> {
  readonly screenName = 'MainScreen';

  override state: MainState = { asyncStorage: null, drawerIsOpened: false, displayAttendanceImage: false };

  /** The home screen that was opened last: its header reaches it here. */
  private static current: MainScreen | null = null;

  private readonly mainOpacity = new Animated.Value(0);
  private readonly attendanceImageOpacity = new Animated.Value(0);
  private readonly drawer = createRef<DrawerHandle>();
  /** Releases the busy overlay that waits for the first member list. */
  private releaseBusy = (): void => undefined;
  /** Whom the page shows. */
  private member = this.client();
  /** An upload for the last member goes on, but no longer holds up this one. */
  private leaveUpload = (): void => undefined;

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { appTitles, appType, language } = app.state;
    const toggleDrawer = () => MainScreen.current?._toggleControlPanel();
    return {
      title: appTitles[appType][language],
      left: (
        <IconButton name="menu" label={langPack[language].menu} color={grey.white} size={22} onPress={toggleDrawer} />
      ),
      right: <LanguageToggle language={language} onPress={() => void toggleLanguage(app)} />,
      rightWidth: languageToggleWidth,
    };
  }

  override willMount(): void {
    MainScreen.current = this;
  }

  override didMount(): void {
    this.app.merge({ globalNavigation: this.navigation, ...endOfProgress });
    this.releaseBusy = this.holdBusy();
  }

  override didUpdate(): void {
    if (!this.member.isCurrent()) this.showOtherMember();
  }

  /** What was opened for the last member closes: a photo chosen there would go out in this one's name. */
  private showOtherMember(): void {
    this.member = this.client();
    this.leaveUpload();
    if (this.state.drawerIsOpened) this._closeControlPanel();
    if (this.state.displayAttendanceImage) this.setState({ displayAttendanceImage: false });
  }

  override refresh(): void {
    this.app._getBadge();
  }

  override _handleBackPress(): boolean {
    if (this.state.drawerIsOpened) this._closeControlPanel();
    else this.askToExit();
    return true;
  }

  private askToExit(): void {
    const { hints, exitMsg, confirm, cancel } = langPack[this.language];
    const buttons = [{ text: confirm, onPress: () => device.closeApp() }, { text: cancel }];
    showQuestion({ title: hints, message: exitMsg, buttons });
  }

  // The member

  _fetchMemberList(): void {
    void fetchMembers(this.app, this.begin('members')).then(() => {
      this.releaseBusy();
      if (!this.closed) this.setState({ asyncStorage: this.root.asyncStorage }, () => this._animateOpacity());
    });
  }

  _animateOpacity(): void {
    this.fade(this.mainOpacity, 1, 1250, () => rnLog('_animateOpacityDone'));
  }

  private fade(value: Animated.Value, toValue: number, duration: number, done?: () => void): void {
    Animated.timing(value, { toValue, duration, useNativeDriver: rendering.nativeAnimations }).start(done);
  }

  /** Keeps the sign-in for the next start of the app and for the sibling apps. */
  _setAsyncStorage(): void {
    this.app._globalSetAsyncStorage();
  }

  _sendEmail(app: string, login: string, first: string, second: string): void {
    void sendEmail(this.app, { app, login, first, second });
  }

  // The drawer

  _openControlPanel(): void {
    this.drawer.current?.open();
  }

  _closeControlPanel(): void {
    this.drawer.current?.close();
  }

  _toggleControlPanel(): void {
    if (this.state.drawerIsOpened) this._closeControlPanel();
    else this._openControlPanel();
  }

  private readonly drawerOpened = (): void => {
    rnLog('drawerOnOpen');
    this.setState({ drawerIsOpened: true });
  };

  private readonly drawerClosed = (): void => {
    rnLog('drawerOnClose');
    this.setState({ drawerIsOpened: false }, () => this.root.references.menu?.setState({ memberListIsOpened: false }));
  };

  // The photo in the attendance system

  private showAttendancePhoto(): void {
    this.attendanceImageOpacity.setValue(0);
    this.setState({ displayAttendanceImage: true }, () =>
      this.after(350, () => this.fade(this.attendanceImageOpacity, 1, 350)),
    );
  }

  private hideAttendancePhoto(): void {
    this.fade(this.attendanceImageOpacity, 0, 350, () =>
      this.after(350, () => this.setState({ displayAttendanceImage: false })),
    );
  }

  _initUpdatePhoto(): void {
    choosePhoto(this.app, this.begin(), (photoUri) =>
      this.navigation.navigate('ImageCropper', { ...this.params, photoUri, fullscreen: false }),
    );
  }

  _finishCrop({ uri, name, type }: FormFile): void {
    this._uploadPhoto({ uri, name, type });
  }

  _uploadPhoto(photo: FormFile): void {
    const left = new Promise<void>((resolve) => (this.leaveUpload = resolve));
    const upload = () => uploadPhoto(this.app, this.begin(), photo);
    void this.unlessRunning('photo', () => this.whileBusy(() => Promise.race([upload(), left])));
  }

  // Rendering

  private openTile(tile: Tile, member: FamilySession): void {
    const { app, navigation } = this;
    openTile(tile, { app, navigation, member, showAttendancePhoto: () => this.showAttendancePhoto() });
  }

  private renderAttendancePhoto({ img }: FamilySession, tablet: boolean) {
    return (
      <AttendancePhoto
        photo={img}
        opacity={this.attendanceImageOpacity}
        screenWidth={this.root.screenWidth}
        tablet={tablet}
        onView={(imageUrl) => this.navigation.navigate('ImageViewerWithDownload', { imageUrl, isDownload: false })}
        onUpdate={() => this._initUpdatePhoto()}
        onClose={() => this.hideAttendancePhoto()}
      />
    );
  }

  render() {
    const { root } = this;
    // While it is covered it follows the member and the language; badges and the rest wait for its return.
    const shown = [root.asyncStorage, root.language, this.navigation.isOnTop && this.props.screenProps];
    return <RenderOn values={[this.state, ...shown]}>{() => this.renderPage()}</RenderOn>;
  }

  private renderPage() {
    const { asyncStorage: loaded, displayAttendanceImage } = this.state;
    const member = this.root.asyncStorage;
    if (!loaded || !isSignedIn(member)) {
      return (
        <View style={[styles.page, styles.waiting]}>
          <Text style={styles.wait}>{'Please wait...'}</Text>
        </View>
      );
    }
    const { root } = this;
    const tablet = isTabletSize(device.windowSize());
    const shown = { root, member, tablet };
    return (
      <View style={styles.page}>
        <Drawer
          ref={this.drawer}
          isOpen={this.state.drawerIsOpened}
          // A whole number: half a point of a closed drawer would show at the page's edge.
          width={Math.round(root.screenWidth * (tablet ? 2 / 5 : 3 / 4))}
          height={root.safeScreenHeight}
          onOpen={this.drawerOpened}
          onClose={this.drawerClosed}
          content={
            <RenderOn values={[tablet, ...shownByMenu.map((field) => root[field])]}>
              {() => <Menu screenProps={this.props.screenProps} tablet={tablet} />}
            </RenderOn>
          }
        >
          <Animated.View style={[styles.all, { opacity: this.mainOpacity }]}>
            <Coverable covered={displayAttendanceImage} style={styles.all}>
              <RenderOn values={[member, tablet, ...shownByBanner.map((field) => root[field])]}>
                {() => <Banner {...shown} />}
              </RenderOn>
              <View style={[styles.bar, { backgroundColor: root.themeColor }]} />
              {/* Another member's page starts at its top, where the badges are. */}
              <TileGrid key={member.id} {...shown} onPress={(tile) => this.openTile(tile, member)} />
            </Coverable>
            {displayAttendanceImage && this.renderAttendancePhoto(member, tablet)}
          </Animated.View>
        </Drawer>
      </View>
    );
  }
}

/** What these parts of the page show of the shared state. */
const shownByBanner = ['asyncMemberStorage', 'language', 'screenWidth'] as const;
const shownByMenu = [
  ...shownByBanner,
  'asyncStorage',
  'region',
  'notificationStatus',
  'deviceId',
] as const satisfies (keyof RootState)[];

const styles = StyleSheet.create({
  all: { flex: 1 },
  page: { flex: 1, backgroundColor: grey.white },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  // Below the busy overlay's spinner, which takes the very middle.
  wait: { marginTop: 130, fontSize: 15, color: '#000' },
  bar: { height: 5 },
});
