import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { languagePack } from '../../lib/languages';
import { hardwareBack } from '../../platform/hardwareBack';
import { Glyph } from '../../ui/Glyph';
import { layerTakesBack } from '../../ui/layers';
import { grey, space, typography } from '../../ui/scale';
import { Text } from '../../ui/Text';
import { useTheme } from '../../ui/theme';

const langPack = languagePack({
  failed: {
    zh: '未能顯示此頁面，請稍後再試。',
    cn: '未能显示此页面，请稍后再试。',
    english: "This page can't be shown. Please try again later.",
  },
});

/** Stands in for a screen that threw while rendering, and takes the back key in its place. */
export function ScreenFailure({ onBack }: { onBack: (() => void) | undefined }) {
  const { language } = useTheme();
  useEffect(() => {
    if (!onBack) return undefined;
    return hardwareBack.onPress(() => {
      if (layerTakesBack()) return false;
      onBack();
      return true;
    });
  }, [onBack]);
  return (
    <View testID="screen-failure" role="alert" style={styles.page}>
      <Glyph name="alert-circle-outline" size={44} color={grey.faint} />
      <Text style={styles.text}>{langPack[language].failed}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.m,
    padding: space.xl,
    backgroundColor: grey.white,
  },
  text: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
