import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Glyph, grey, space, Text, touchSize, useTheme } from '../../../ui';
import { commonTexts } from '../../texts';
import { gridTexts, resultTexts } from '../texts';

/** The album's name below the header, with its buttons. */
export function NameBar({ name, children }: { name: string; children?: ReactNode }) {
  return (
    <View style={[styles.nameBar, { backgroundColor: useTheme().themeColor }]}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {children}
    </View>
  );
}

/** `count` is absent outside the selection mode. */
export function DownloadButton({ count, onPress }: { count: number | undefined; onPress: () => void }) {
  const label = commonTexts[useTheme().language].download;
  const selecting = count !== undefined;
  return (
    <Pressable
      role="button"
      aria-label={selecting ? `${label} (${count})` : label}
      onPress={onPress}
      style={styles.download}
    >
      <Glyph name="download-outline" color={selecting ? grey.white : '#CCC'} />
      {selecting && <Text style={styles.count}>{`(${count})`}</Text>}
    </Pressable>
  );
}

export function SelectBar({ onSelectAll, onDeselectAll }: Record<'onSelectAll' | 'onDeselectAll', () => void>) {
  const { language, lightDarkThemeColor } = useTheme();
  const { selectAll, deSelectAll } = gridTexts[language];
  return (
    <View style={[styles.selectBar, { backgroundColor: lightDarkThemeColor }]}>
      <Button kind="quiet" color={grey.white} label={selectAll} onPress={onSelectAll} style={styles.half} />
      <Button kind="quiet" color={grey.white} label={deSelectAll} onPress={onDeselectAll} style={styles.half} />
    </View>
  );
}

interface SectionHeadingProps {
  title: 'childPhoto' | 'otherPhoto';
  count: number;
  onBookmarkAll: () => void;
}

export function SectionHeading({ title, count, onBookmarkAll }: SectionHeadingProps) {
  const { language, themeColor } = useTheme();
  const texts = resultTexts[language];
  return (
    <View style={styles.heading}>
      <Text role="heading" style={[styles.title, { color: themeColor }]}>{`${texts[title]}(${count})`}</Text>
      {title === 'childPhoto' && (
        <Button
          kind="quiet"
          glyph="bookmark-outline"
          label={texts.bookmark}
          onPress={onBookmarkAll}
          style={styles.all}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  nameBar: { height: touchSize, flexDirection: 'row', alignItems: 'center', paddingLeft: space.m, paddingRight: 4 },
  name: { flex: 1, fontSize: 20, fontWeight: '700', color: grey.white },
  download: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: 2, paddingHorizontal: 10 },
  count: { fontSize: 16, color: grey.white },
  selectBar: { height: 50, flexDirection: 'row' },
  half: { flex: 1 },
  heading: {
    height: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    backgroundColor: grey.white,
  },
  title: { flex: 1, fontSize: 16, fontWeight: '700' },
  all: { gap: space.xs, paddingHorizontal: 10 },
});
