import { useMemo } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { GestureRoot } from '../../platform/gestureRoot';
import { KeyboardProvider } from '../../platform/keyboard';
import { AudioCompatRoot } from '../../ui/Audio';
import { BusyOverlay } from '../../ui/BusyOverlay';
import { PickerShield } from '../../ui/PickerShield';
import { BeneathDialogs, PortalHost } from '../../ui/Portal';
import { ThemeProvider } from '../../ui/theme';
import type { App } from '../App';
import { dismissBusy } from '../busy';
import { Navigator } from '../Navigator';
import { AppContext } from '../ScreenContext';
import { frameColors } from './frame';
import { StartupProgress } from './StartupProgress';
import { UpdateDialog } from './UpdateDialog';

const noInsets = { frame: { x: 0, y: 0, width: 0, height: 0 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

/** What the root component draws around and above the stack of screens. */
export function Overlays({ app }: { app: App }) {
  return (
    <GestureRoot style={styles.all}>
      <KeyboardProvider>
        <SafeAreaProvider initialMetrics={initialWindowMetrics ?? noInsets}>
          <ThemeProvider {...app.state}>
            <Frame app={app} />
          </ThemeProvider>
        </SafeAreaProvider>
      </KeyboardProvider>
    </GestureRoot>
  );
}

function Frame({ app }: { app: App }) {
  const root = app.state;
  const { top, bottom } = useSafeAreaInsets();
  const landscape = root.orientation === 'landscape';
  const insets = landscape ? { top: 0, bottom: 0 } : { top, bottom };
  const colors = frameColors(root);
  const belowHeader = { top: root.navBarHeight, width: root.safeScreenWidth, height: root.safeScreenHeight };
  // `Router` shows by itself that it works: the overlay would lie over its icon or spinner.
  const isBusy = (root.isLoading || root.isRefreshing) && root.currentScreen !== 'Router';
  const navigator = useMemo(() => <Navigator onChange={app.onNavigationStateChange} />, [app]);

  return (
    <View style={[styles.all, styles.clipped, { backgroundColor: colors.frame }]}>
      <StatusBar barStyle={colors.signs} translucent hidden={landscape} backgroundColor={colors.statusBar} />
      <BeneathDialogs style={[styles.all, { marginTop: insets.top, marginBottom: insets.bottom }]}>
        <AppContext value={app}>{navigator}</AppContext>
        <AudioCompatRoot />
        <StartupProgress {...root} />
        {root.showSupportDialog && app._supportDialogView()}
        {root.showAndroidTroubleShootDialog && app._androidTroubleShootView()}
        {root.isPickerShow && <PickerShield frame={belowHeader} />}
        {isBusy && <BusyOverlay frame={belowHeader} onPress={() => dismissBusy(app)} />}
        {root.displayUpdateModal && <UpdateDialog root={root} onClose={() => app._closeUpdate()} />}
      </BeneathDialogs>
      <PortalHost insets={insets} />
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  // A screen that slides in from the side would else widen the page: phone browsers then zoom out and measure anew.
  clipped: { overflow: 'hidden' },
});
