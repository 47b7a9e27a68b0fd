import { useEffect, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { hardwareBack } from '../../../platform/hardwareBack';
import { links } from '../../../platform/links';
import { settings } from '../../../platform/settings';
import { system } from '../../../platform/system';
import { Button } from '../../../ui/Button';
import { IconButton } from '../../../ui/IconButton';
import { layerTakesBack } from '../../../ui/layers';
import { grey, radius, shadow, space, typography } from '../../../ui/scale';
import { Text } from '../../../ui/Text';
import type { RootAccess } from '../../contract';
import { langPack } from '../../texts';
import { overlayPack } from './texts';

interface SupportViewProps {
  app: RootAccess & { _sendMailToSupport(): void; _sendNoNotifiToSupport(): void };
}

const closed = { showSupportDialog: false, showNoNotiDialog: false, showAndroidTroubleShootDialog: false };

/** Lies below the header: a card as high as its content, or a whole page. */
function Sheet({ app, title, isPage, children }: SupportViewProps & SheetProps) {
  const { language, navBarHeight: top, themeColor: color } = app.state;
  useEffect(
    () =>
      hardwareBack.onPress(() => {
        if (layerTakesBack()) return false;
        app.merge(closed);
        return true;
      }),
    [app],
  );
  return (
    <View style={[styles.layer, { top }, !isPage && styles.dimmed]}>
      <View role="dialog" aria-label={title} style={isPage ? styles.page : styles.card}>
        <View style={styles.head}>
          <Text role="heading" style={[styles.title, { color }]}>
            {title}
          </Text>
          <IconButton name="close" label={overlayPack[language].close} onPress={() => app.merge(closed)} />
        </View>
        <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      </View>
    </View>
  );
}

interface SheetProps {
  title: string;
  isPage?: boolean;
  children: ReactNode;
}

function NoNotificationButtons({ app }: SupportViewProps) {
  const texts = langPack[app.state.language];
  const troubleShoot = () => app.merge({ ...closed, showAndroidTroubleShootDialog: true });
  return (
    <>
      <Button kind="outlined" label={texts.forgotPw_oCannotReceiveMsg_1} onPress={() => app._sendNoNotifiToSupport()} />
      <Button kind="outlined" label={texts.forgotPw_oCannotReceiveMsg_2} onPress={troubleShoot} />
    </>
  );
}

export function SupportDialog({ app }: SupportViewProps) {
  const { language, showNoNotiDialog: unfolded } = app.state;
  const texts = langPack[language];
  const cannotReceive = () =>
    system.os === 'ios' ? app._sendNoNotifiToSupport() : app.merge({ showNoNotiDialog: !unfolded });
  const dial = () => void links.open(`tel:+${settings.hotline}`).catch(() => undefined);
  return (
    <Sheet app={app} title={texts.forgotPwTitle}>
      <Text style={styles.contact}>{texts.forgotPwContent}</Text>
      <Button label={texts.forgotPw_oCannotReceiveMsg} onPress={cannotReceive} />
      {unfolded ? (
        <NoNotificationButtons app={app} />
      ) : (
        <>
          <Button label={texts.forgotPw_oOtherProblem} onPress={() => app._sendMailToSupport()} />
          <Button label={texts.forgotPw_oHotline} onPress={dial} />
        </>
      )}
    </Sheet>
  );
}

export function NoNotificationDialog({ app }: SupportViewProps) {
  return (
    <Sheet app={app} title={langPack[app.state.language].forgotPw_oCannotReceiveMsg}>
      <NoNotificationButtons app={app} />
    </Sheet>
  );
}

export function TroubleShootPage({ app }: SupportViewProps) {
  const { language, appTitle: appName } = app.state;
  const { introduction, brands } = overlayPack[language];
  return (
    <Sheet app={app} title={langPack[language].forgotPw_oCannotReceiveMsg} isPage>
      <Text style={typography.body}>{fillIn(introduction, { appName })}</Text>
      {Object.values(brands).map((text) => {
        const [brand, ...steps] = fillIn(text, { appName }).split('\n');
        return (
          <View key={brand}>
            <Text role="heading" style={styles.brand}>
              {brand}
            </Text>
            <Text style={typography.body}>{steps.join('\n')}</Text>
          </View>
        );
      })}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  dimmed: { padding: space.l, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  page: { flex: 1, backgroundColor: grey.white },
  card: {
    ...shadow.floating,
    flexShrink: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 420,
    borderRadius: radius.l,
    backgroundColor: grey.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', padding: space.s, paddingLeft: space.l },
  title: { ...typography.heading, flex: 1 },
  content: { gap: space.m, padding: space.l, paddingTop: 0 },
  contact: { ...typography.body, textAlign: 'center' },
  brand: { ...typography.body, fontWeight: '700', marginTop: space.xs },
});
