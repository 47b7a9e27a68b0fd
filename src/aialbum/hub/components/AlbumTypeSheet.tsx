import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, IconButton, radius, space, Text, typography, useInsets, useTheme } from '../../../ui';
import { commonTexts } from '../../texts';
import { type AlbumType, albumTypes, hubTexts } from '../texts';

interface AlbumTypeSheetProps {
  albumType: AlbumType;
  onChoose: (albumType: AlbumType) => void;
  onClose: () => void;
}

export function AlbumTypeSheet({ albumType, onChoose, onClose }: AlbumTypeSheetProps) {
  const { language } = useTheme();
  const texts = hubTexts[language];
  const { bottom } = useInsets();
  return (
    <View role="dialog" aria-modal aria-label={texts.selectAlbumType} style={[styles.sheet, { paddingBottom: bottom }]}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {texts.selectAlbumType}
        </Text>
        <IconButton name="close" label={commonTexts[language].close} onPress={onClose} />
      </View>
      {(Object.keys(albumTypes) as AlbumType[]).map((type) => (
        <Pressable
          key={type}
          role="radio"
          aria-checked={type === albumType}
          onPress={() => onChoose(type)}
          style={styles.row}
        >
          <View style={styles.lines}>
            <Text style={styles.name}>{texts[albumTypes[type].name]}</Text>
            <Text style={styles.line}>{texts[albumTypes[type].line]}</Text>
          </View>
          <Glyph name="checkmark-circle" size={26} color={type === albumType ? '#358f09' : '#CCC'} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: radius.l, borderTopRightRadius: radius.l, backgroundColor: grey.white },
  head: { flexDirection: 'row', alignItems: 'center', padding: 6, paddingLeft: space.l },
  title: { ...typography.heading, flex: 1, color: grey.text },
  row: { flexDirection: 'row', alignItems: 'center', padding: space.l, borderTopWidth: 1, borderColor: grey.line },
  lines: { flex: 1 },
  name: { ...typography.body, fontWeight: '700', color: grey.text },
  line: { ...typography.small, color: grey.soft },
});
