import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import type { MemberEntry } from '../../shell';
import { Divider, RemoteImage, space, Text, typography } from '../../ui';
import { pictures } from '../../ui/pictures';
import { classOf } from '../kinds';
import { langPack } from '../texts';

interface MemberCardProps {
  member: MemberEntry;
  language: LanguageCode;
  themeColor: string;
  photoSize: number;
  tablet: boolean;
  /** There are accounts below to switch to. */
  hasOthers: boolean;
}

/** The signed-in member. */
export function MemberCard({ member, language, themeColor, photoSize, tablet, hasOthers }: MemberCardProps) {
  const texts = langPack[language];
  const lines = [
    [texts.userName, member.name],
    [texts.schoolName, member.school],
    [texts.userAccEmail, member.userAccEmail || texts.noRegisteredEmail],
    [texts.userAccPassport, member.passport],
  ];
  if (member.user_type === 'STAFF') lines.push([texts.userType, texts.staff]);
  if (member.user_type === 'STUDENT') lines.push([texts.className, classOf(member)]);
  return (
    <View>
      <View style={styles.card}>
        <RemoteImage
          uri={member.img || member.user_school_img}
          standIn={pictures.portraitBlank}
          style={{ width: photoSize, height: photoSize, borderRadius: photoSize / 2 }}
        />
        <View style={styles.lines}>
          {lines.map(([label, value]) => (
            <View key={label}>
              <Text style={[styles.label, tablet && typography.small, { color: themeColor }]}>{label}</Text>
              <Text numberOfLines={2} style={[styles.value, tablet && typography.heading]}>
                {value}
              </Text>
            </View>
          ))}
        </View>
      </View>
      <Divider />
      <View style={styles.heading}>
        {hasOthers && (
          <Text role="heading" style={[styles.swap, { color: themeColor }]}>
            {texts.swapAccount}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.l, padding: space.l },
  lines: { flex: 1, gap: space.s },
  label: typography.tiny,
  value: { ...typography.body, fontWeight: '700', color: '#000' },
  heading: { height: 48, alignItems: 'center', justifyContent: 'center' },
  swap: typography.heading,
});
