/*
 * Passes the camera's codes to its caller, thinned out by time, and lays the aiming frame over the
 * picture once its width is known. The window's shape decides both the frame's size and the
 * direction of the footer, whose link opens the page from the settings.
 */
import { useCallback, useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import { CodeScanner } from '../../platform/codeScanner';
import { links } from '../../platform/links';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { grey, space, Text, useTheme } from '../../ui';
import { ScanFrame } from './ScanFrame';
import { langPack } from './texts';

/** The camera reports a code in each of its frames. */
const pauseAfterCode = 500;

/** The camera above its footer; on Android a black page. */
export function Scanner({ onScanResult }: { onScanResult: (result: { data: string }) => void }) {
  const { language } = useTheme();
  const window = useWindowDimensions();
  // A tablet or a phone on its side counts as not upright. A width of 400 gives an upright phone a
  // frame of 320; a width of 1024 gives the others 170.
  const isUprightPhone = window.width < window.height && !isTabletSize(window);
  // Zero until the first layout, and no frame is drawn for that.
  const [camWidth, setCamWidth] = useState(0);

  // A ref, since a new time needs no render.
  const lastReport = useRef(0);
  const onCode = useCallback(
    (data: string) => {
      // Dropped reports don't move the time: of codes at 0, 300 and 600 ms, the first and the last
      // get through.
      if (Date.now() - lastReport.current < pauseAfterCode) return;
      lastReport.current = Date.now();
      onScanResult({ data });
    },
    [onScanResult],
  );

  const page = settings.booksDeveloperPage;
  return (
    <>
      <View onLayout={({ nativeEvent }) => setCamWidth(nativeEvent.layout.width)} style={styles.area}>
        {system.os === 'ios' && (
          <CodeScanner onCode={onCode}>
            {camWidth > 0 && <ScanFrame side={Math.trunc(isUprightPhone ? camWidth * 0.8 : camWidth / 6)} />}
          </CodeScanner>
        )}
      </View>
      <View style={[styles.footer, !isUprightPhone && styles.sideBySide]}>
        <Text style={styles.text}>{langPack[language].footerText}</Text>
        <Pressable role="link" hitSlop={13} onPress={() => void links.open(page).catch(() => undefined)}>
          <Text style={[styles.text, styles.link]}>{page}</Text>
        </Pressable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  footer: { height: 60, alignItems: 'center', justifyContent: 'center', columnGap: space.s },
  sideBySide: { flexDirection: 'row' },
  text: { fontSize: 12, lineHeight: 18, color: grey.white },
  link: { color: 'orange' },
});
