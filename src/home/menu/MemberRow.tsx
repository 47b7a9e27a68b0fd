import { Pressable, StyleSheet } from 'react-native';
import type { MemberEntry } from '../../shell';
import { grey, RemoteImage, space, Text } from '../../ui';
import { pictures } from '../../ui/pictures';

interface MemberRowProps {
  member: MemberEntry;
  /** The signed-in account. */
  current: boolean;
  photoSize: number;
  tablet: boolean;
  onPress: () => void;
}

/** One of the person's member accounts; a tap switches to it. */
export function MemberRow({ member, current, photoSize, tablet, onPress }: MemberRowProps) {
  const photo = { width: photoSize, height: photoSize, borderRadius: photoSize / 2 };
  return (
    <Pressable
      role="button"
      aria-label={member.passport}
      aria-selected={current}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, current && styles.current]}
    >
      <RemoteImage uri={member.user_school_img} standIn={pictures.portraitBlank} style={photo} />
      <Text numberOfLines={1} style={[styles.passport, { fontSize: tablet ? 18 : 16 }]}>
        {member.passport}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: grey.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  pressed: { backgroundColor: grey.fill },
  current: { backgroundColor: '#CCC' },
  passport: { flex: 1, color: grey.text },
});
