import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { fillIn } from '../../lib/languages';
import { isTabletSize } from '../../lib/tablet';
import { links } from '../../platform/links';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { Button } from '../../ui/Button';
import { Divider } from '../../ui/Divider';
import { Portal, useInsets } from '../../ui/Portal';
import { Text } from '../../ui/Text';
import type { RootState } from '../rootState';
import { langPack } from '../texts';
import { storePage } from './storePage';

/** The icon's share of the screen's width; a phone in landscape has no room for it. */
function iconShare(tablet: boolean, orientation: RootState['orientation']): number {
  if (orientation === 'portrait') return tablet ? 1 / 5 : 1 / 4;
  return tablet ? 1 / 7 : 0;
}

interface UpdateDialogProps {
  root: Readonly<RootState>;
  /** Leaves the dialog and goes on with the start-up. */
  onClose: () => void;
}

/** A newer version is published. A forced update stays until it is installed. */
export const UpdateDialog = (props: UpdateDialogProps) => (
  <Portal level="update" place="fill" enter="rise" onBack={() => undefined}>
    <UpdatePage {...props} />
  </Portal>
);

function UpdatePage({ root, onClose }: UpdateDialogProps) {
  const { top, bottom } = useInsets();
  const { language, appType, appTitle, latestVersion, isForceUpdate, orientation, screenWidth, themeColor } = root;
  const texts = langPack[language];
  const appStore = system.os === 'ios' ? 'APP STORE' : 'GOOGLE PLAY';
  const tablet = isTabletSize({ width: screenWidth, height: root.screenHeight });
  const side = screenWidth * iconShare(tablet, orientation);
  const margin = screenWidth * (tablet ? 1 / 4 : 1 / 7);
  const message = isForceUpdate ? texts.updateMessage2 : texts.updateMessage1;

  const open = (address: string) => {
    links.open(address).catch(() => undefined);
    if (!isForceUpdate) onClose();
  };

  return (
    <View
      role="dialog"
      aria-modal
      style={[styles.page, { paddingTop: top, paddingBottom: bottom, paddingHorizontal: margin }]}
    >
      <View style={styles.content}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.message} alwaysBounceVertical={false}>
          <Text role="heading" style={[styles.title, { color: themeColor }]}>
            {texts.updateTitle}
          </Text>
          {side > 0 && (
            <Image source={root.appIconTransparent} resizeMode="contain" style={{ width: side, height: side }} />
          )}
          <Text style={styles.text}>{texts.dearUser}</Text>
          <Text style={styles.text}>{fillIn(message, { appName: appTitle, version: latestVersion, appStore })}</Text>
        </ScrollView>
        <Divider />
        <Button
          label={fillIn(texts.updateNow, { appStore })}
          style={styles.button}
          onPress={() => open(storePage(root, system.os, settings))}
        />
        {system.os === 'android' && appType === 'TAMSA_APP' && (
          <Button
            label={texts.downloadNow}
            style={styles.button}
            onPress={() => open(`${settings.releaseHost}/release/tamsafamilyapk/${language}/index.html`)}
          />
        )}
        {!isForceUpdate && <Button kind="quiet" label={texts.updateLater} onPress={onClose} />}
      </View>
      <Text style={[styles.version, { color: themeColor }]}>
        {texts.currentVersion}
        {root.version}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFF' },
  // On a small screen the message scrolls, and the buttons stay in sight.
  content: { flex: 1, justifyContent: 'center', gap: 12, paddingTop: 16 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { alignItems: 'center', gap: 14, paddingBottom: 4 },
  title: { fontSize: 22, fontWeight: '700', textAlign: 'center' },
  text: { alignSelf: 'stretch', fontSize: 15, lineHeight: 22, color: '#333' },
  button: { paddingHorizontal: 4 },
  version: { fontSize: 12, textAlign: 'center', paddingVertical: 12 },
});
