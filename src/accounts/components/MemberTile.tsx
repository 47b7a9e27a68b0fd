import { StyleSheet, View } from 'react-native';
import type { MemberEntry } from '../../shell';
import { grey, radius, RemoteImage, space, Text, typography } from '../../ui';
import { pictures } from '../../ui/pictures';
import { classOf, kindColor } from '../kinds';
import { circleIn, Tile } from './Tile';

interface MemberTileProps {
  member: MemberEntry;
  /** What the badge says of someone of the staff. */
  staff: string;
  width: number;
  tablet: boolean;
  onPress: (() => void) | undefined;
}

/** Another of the person's member accounts. */
export function MemberTile({ member, staff, width, tablet, onPress }: MemberTileProps) {
  const side = circleIn(width);
  const color = kindColor(member);
  const photo = member.user_school_img ? (
    <RemoteImage
      uri={member.user_school_img}
      standIn={pictures.portraitBlank}
      style={{ width: side, height: side, borderRadius: side / 2 }}
    />
  ) : null;
  return (
    <Tile width={width} onPress={onPress} picture={photo}>
      <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.name, tablet && typography.body]}>
        {member.name}
      </Text>
      {color && (
        <View style={[styles.badge, { backgroundColor: color }]}>
          {/* A line may end behind the slash. */}
          <Text style={[styles.kind, tablet && typography.small]}>
            {member.user_type === 'STAFF' ? staff.replace('/', '/\u200b') : classOf(member)}
          </Text>
        </View>
      )}
      <Text numberOfLines={2} ellipsizeMode="middle" style={[styles.passport, tablet && typography.body]}>
        {member.passport}
      </Text>
    </Tile>
  );
}

const styles = StyleSheet.create({
  name: { ...typography.small, maxWidth: '100%', fontWeight: '700', textTransform: 'uppercase' },
  badge: { maxWidth: '100%', paddingVertical: 2, paddingHorizontal: space.s, borderRadius: radius.m },
  kind: { ...typography.tiny, fontWeight: '700', textAlign: 'center', color: grey.white },
  passport: { ...typography.small, maxWidth: '100%', textAlign: 'center', color: grey.soft },
});
