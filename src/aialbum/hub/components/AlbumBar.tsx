import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, IconButton, radius, space, Text, useTheme } from '../../../ui';
import { type AlbumType, albumTypes, hubTexts } from '../texts';

interface AlbumBarProps {
  albumType: AlbumType;
  hasBookmarks: boolean;
  onAlbumType: () => void;
  onBookmarks: () => void;
  /** The wand button. */
  children: ReactNode;
}

export function AlbumBar({ albumType, hasBookmarks, onAlbumType, onBookmarks, children }: AlbumBarProps) {
  const { themeColor, language } = useTheme();
  const texts = hubTexts[language];
  const name = texts[albumTypes[albumType].name];
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      <Pressable role="button" aria-label={name} hitSlop={space.s} onPress={onAlbumType} style={styles.box}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Glyph name="caret-down" size={12} />
      </Pressable>
      <View style={styles.spacer} />
      <IconButton
        name="bookmark"
        label={texts.bookmark}
        size={22}
        color={grey.white}
        disabled={!hasBookmarks}
        disabledColor="rgba(255,255,255,0.5)"
        onPress={onBookmarks}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 52, flexDirection: 'row', alignItems: 'center', paddingLeft: space.s },
  box: {
    width: 156,
    height: 35,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    borderRadius: radius.s,
    backgroundColor: grey.white,
  },
  name: { flex: 1, fontSize: 14, color: grey.text },
  spacer: { flex: 1 },
});
