import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import { Glyph, grey, IconButton, space, Text, touchSize, useTheme } from '../../ui';
import { staffTexts } from '../staffTexts';
import { allStatuses, statuses } from '../statuses';

/** The header's way to the legend. */
export function LegendButton({ onPress }: { onPress: () => void }) {
  const { iconRemark } = staffTexts[useTheme().language];
  return <IconButton name="information-circle-outline" label={iconRemark} color={grey.white} onPress={onPress} />;
}

/** Explains the status icons. It covers the screen below the header, and only its own button closes it. */
export function Legend({ onClose }: { onClose: () => void }) {
  const { themeColor, language } = useTheme();
  const texts = staffTexts[language];
  const window = useWindowDimensions();
  const marginHorizontal = isTabletSize(window) ? window.width / 3.5 : 60;
  return (
    <View role="dialog" aria-modal aria-label={texts.iconRemark} style={styles.backdrop}>
      <View style={[styles.card, { marginHorizontal, borderColor: themeColor, backgroundColor: themeColor }]}>
        <Text role="heading" style={styles.title}>
          {texts.iconRemark}
        </Text>
        <View style={styles.lines}>
          {allStatuses.map((status) => (
            <View key={status} style={styles.line}>
              <Glyph name={statuses[status].icon} size={20} color={themeColor} />
              <Text style={styles.label}>{texts[statuses[status].label]}</Text>
            </View>
          ))}
        </View>
        <Pressable role="button" aria-label={texts.close} onPress={onClose} style={styles.close}>
          <Glyph name="close-circle" size={20} color={grey.white} />
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.65)' },
  card: { borderWidth: 3, borderRadius: 12, overflow: 'hidden' },
  title: {
    paddingTop: space.xs,
    paddingBottom: space.s,
    paddingHorizontal: 28,
    fontSize: 20,
    lineHeight: 26,
    fontWeight: '700',
    textAlign: 'center',
    color: grey.white,
  },
  lines: { paddingVertical: space.m, paddingLeft: space.m, gap: space.m, backgroundColor: grey.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  label: { flexShrink: 1, fontSize: 17, lineHeight: 24, color: '#000' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: touchSize,
    height: touchSize,
    paddingTop: 7,
    paddingRight: 5,
    alignItems: 'flex-end',
  },
});
