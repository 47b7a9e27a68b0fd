import { Pressable, StyleSheet, View } from 'react-native';
import type { RootState } from '../../shell';
import { Glyph, grey, RemoteImage, space, Text } from '../../ui';
import { pictures } from '../../ui/pictures';

interface MenuHeaderProps {
  root: Readonly<RootState>;
  tablet: boolean;
  /** The list of member accounts is shown below. */
  open: boolean;
  onPress: () => void;
}

/** Who is signed in. All but the photo opens and closes the list of member accounts. */
export function MenuHeader({ root, tablet, open, onPress }: MenuHeaderProps) {
  const { asyncStorage: member, language, screenWidth, darkTintColor } = root;
  const diameter = screenWidth / 6;
  const line = [styles.line, { fontSize: tablet ? 16 : 14 }];
  return (
    <View style={{ backgroundColor: darkTintColor }}>
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={onPress}
        style={({ pressed }) => [styles.who, { paddingTop: space.l + diameter + space.s }, pressed && styles.pressed]}
      >
        <View style={styles.lines}>
          <Text style={line}>{member.school[`name_${language}`]}</Text>
          <Text numberOfLines={1} style={line}>
            {`${member.name}(${member.acc_passport})`}
          </Text>
        </View>
        <Glyph name={open ? 'caret-up' : 'caret-down'} size={18} color={grey.white} />
      </Pressable>
      <RemoteImage
        uri={member.user_school_img}
        standIn={pictures.portraitBlank}
        style={[styles.photo, { width: diameter, height: diameter, borderRadius: diameter / 2 }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { position: 'absolute', left: space.l, top: space.l, backgroundColor: grey.white },
  who: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingBottom: space.m,
  },
  pressed: { opacity: 0.7 },
  lines: { flex: 1, gap: 2 },
  line: { color: grey.white },
});
