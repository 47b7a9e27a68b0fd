import { StyleSheet, View } from 'react-native';
import { Image } from '../../platform/image';
import type { FamilySession, RootState } from '../../shell';
import { grey, RemoteImage, space, Text } from '../../ui';
import { countLines } from '../../ui/textWidth';
import { homeBanners, pictures } from '../../ui/pictures';
import { memberName } from '../members';

interface BannerProps {
  root: Readonly<RootState>;
  member: FamilySession;
  tablet: boolean;
}

/** Beside the names. */
const margin = 10;

const schoolText = { fontSize: 18, lineHeight: 22 };
const memberText = { fontSize: 16, lineHeight: 20 };

/** The school's banner, with the member's card along its lower edge. */
export function Banner({ root, member, tablet }: BannerProps) {
  const { screenWidth, appType, language, themeColor, asyncMemberStorage } = root;
  const height = (screenWidth * (tablet ? 7.5 : 9)) / 16;
  const card = screenWidth * (tablet ? 0.16875 : 0.225);
  const { banner, logo } = member.school_info;
  const schoolName = member.school[`name_${language}`];
  const name = memberName(member, asyncMemberStorage);

  const heightOf = (text: string, { fontSize, lineHeight }: typeof schoolText) =>
    lineHeight * Math.min(2, countLines(text, { width: screenWidth - card - 2 * margin, fontSize }));
  // On a narrow phone the card is lower than two lines of each name: both get smaller letters.
  const scale = Math.min(1, (card - space.xs) / (heightOf(schoolName, schoolText) + heightOf(name, memberText)));
  const scaled = ({ fontSize, lineHeight }: typeof schoolText) => ({
    fontSize: fontSize * scale,
    lineHeight: lineHeight * scale,
  });

  const circle = (diameter: number) => ({
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    borderWidth: 1,
    borderColor: themeColor,
    backgroundColor: grey.white,
  });
  return (
    <View style={{ height }}>
      <Image source={homeBanners[appType]} alt="" contentFit="cover" style={StyleSheet.absoluteFill} />
      {banner ? <Image source={{ uri: banner }} alt="" contentFit="cover" style={StyleSheet.absoluteFill} /> : null}
      <View style={[styles.card, { height: card }]}>
        <View style={{ width: card, height: card }}>
          <RemoteImage
            uri={member.user_school_img}
            fit="contain"
            standIn={pictures.portraitBlank}
            style={[styles.photo, circle(card - 10)]}
          />
          <RemoteImage
            uri={logo}
            fit="contain"
            standIn={pictures.tempIcon}
            style={[styles.logo, circle(card / 2 - 10)]}
          />
        </View>
        <View style={styles.names}>
          <Text numberOfLines={2} style={[styles.school, scaled(schoolText)]}>
            {schoolName}
          </Text>
          <Text numberOfLines={2} style={[styles.member, scaled(memberText)]}>
            {name}
          </Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  photo: { position: 'absolute', right: 0, top: 5 },
  logo: { position: 'absolute', right: 0, bottom: 5 },
  names: { flex: 1, justifyContent: 'center', paddingHorizontal: margin },
  school: { color: grey.white },
  member: { color: 'lightgreen' },
});
