import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dayLine } from '../../../lib/writtenDates';
import { Glyph, grey, radius, RemoteImage, shadow, space, Text, tone, typography, useTheme } from '../../../ui';
import { pictures } from '../../../ui/pictures';
import { type AlbumEntry, isLevel } from '../../records';
import { langPack } from '../texts';

interface AlbumRowProps {
  album: AlbumEntry;
  today: string;
  editMode: boolean;
  /** Whether it is chosen for removal; absent outside the remove mode. */
  chosen: boolean | undefined;
  onPress: (album: AlbumEntry) => void;
}

export const AlbumRow = memo(function AlbumRow({ album, today, editMode, chosen, onPress }: AlbumRowProps) {
  const { language, themeColor } = useTheme();
  const { albumTypeNames, string, edit } = langPack[language];
  const downloadable = album.download_status === 'Y';
  return (
    <Pressable
      testID="album"
      role={chosen === undefined ? 'button' : 'checkbox'}
      aria-checked={chosen}
      onPress={() => onPress(album)}
      style={({ pressed }) => [styles.card, chosen && styles.chosen, pressed && styles.pressed]}
    >
      <RemoteImage uri={album.preview_image} standIn={pictures.tempIcon} style={styles.cover} />
      <View style={styles.texts}>
        <Text style={styles.level}>{isLevel(album.album_type) && albumTypeNames[album.album_type]}</Text>
        <Text style={styles.date}>{dayLine(album.create_date, today, language)}</Text>
        <Text style={styles.name}>{album.name}</Text>
        <View style={styles.facts}>
          <Text style={styles.count}>{`${string.quantity}${album.total_file}`}</Text>
          <Text style={downloadable ? styles.downloadable : styles.readOnly}>
            {downloadable ? string.canDownload : string.cannotDownload}
          </Text>
        </View>
      </View>
      <View style={styles.end}>
        {editMode ? (
          <Text style={[styles.edit, { color: themeColor }]}>{edit}</Text>
        ) : (
          <Glyph name="chevron-forward" size={22} color={themeColor} />
        )}
      </View>
    </Pressable>
  );
});

const small = { fontSize: 12, lineHeight: 17 };

const styles = StyleSheet.create({
  card: {
    minHeight: 84,
    flexDirection: 'row',
    gap: space.m,
    marginHorizontal: space.s,
    marginBottom: space.s,
    padding: space.xs,
    borderRadius: radius.m,
    backgroundColor: grey.white,
    ...shadow.card,
  },
  chosen: { backgroundColor: '#c4c4c9' },
  pressed: { opacity: 0.7 },
  cover: { width: 76, minHeight: 76, borderRadius: radius.s },
  texts: { flex: 1, justifyContent: 'center', paddingVertical: 2 },
  level: { ...small, color: grey.soft },
  date: { ...small, color: '#3b8fd0' },
  name: { fontSize: 16, lineHeight: 22, color: '#000' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  count: { ...small, color: tone.success },
  downloadable: { ...small, color: 'darkorange' },
  readOnly: { ...small, color: tone.error },
  end: { justifyContent: 'center', paddingRight: space.s },
  edit: { ...typography.body, fontWeight: '700' },
});
