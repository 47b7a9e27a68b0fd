import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { weekdayOf } from '../../lib/days';
import { weekdayNames, writtenDate } from '../../lib/writtenDates';
import type { RootState } from '../../shell';
import { isStaff } from '../../shell';
import { grey, RemoteImage, showMessage, space, Text, touchSize } from '../../ui';
import { deadlineLine, isDate } from '../deadline';
import { feeOf } from '../fee';
import type { NoticeDetail, SignResult } from '../records';
import { isExempt } from '../reply/normalise';
import { bannerPack, langPack } from '../texts';

const stateColors: Record<SignResult, string> = {
  unread: 'rgba(242,129,0,1)',
  unsign: 'rgba(85,122,0,1)',
  signed: 'rgba(66,134,244,1)',
  expiry: 'rgba(255,0,0,1)',
};

const titleHeight = 24;

/** What notice it is, and its state for the member. */
export const Banner = memo(function Banner({ notice, root }: { notice: NoticeDetail; root: Readonly<RootState> }) {
  const { language, darkTintColor, screenWidth, asyncStorage, appIconTransparent } = root;
  const { noticeTitle, staffNoReply, status } = bannerPack[language];
  const { title, publish_date, sign_result } = notice;
  const fee = feeOf(notice);
  const word = status[fee === 'open' || fee === 'paid' ? fee : sign_result];
  const weekday = weekdayNames[language][weekdayOf(publish_date)] ?? '';
  const deadline = deadlineLine(notice, new Date(), language);
  const isOver = sign_result === 'signed' || sign_result === 'expiry';
  const logo = screenWidth / 6.25;
  const badge = language === 'english' ? 60 : 50;
  const showTitle = () => showMessage(noticeTitle, title, langPack[language].iGotIt);
  return (
    <View style={[styles.banner, { backgroundColor: darkTintColor }]}>
      <View aria-hidden>
        <RemoteImage
          uri={asyncStorage.school_info.logo}
          fit="contain"
          standIn={appIconTransparent}
          style={[styles.logo, { width: logo, height: logo }]}
        />
      </View>
      <View style={styles.lines}>
        {isDate(publish_date) && <Text style={styles.line}>{`${writtenDate(publish_date, language)} ${weekday}`}</Text>}
        <Pressable role="button" onPress={showTitle} style={styles.titleButton}>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.title}>
            {title}
          </Text>
        </Pressable>
        {deadline && (
          <View accessible style={styles.deadline}>
            {deadline.map((part) => (
              <Text key={part} style={styles.line}>
                {part}
              </Text>
            ))}
          </View>
        )}
        {isOver && isExempt(notice, isStaff(asyncStorage)) && <Text style={styles.line}>{staffNoReply}</Text>}
      </View>
      <View
        style={[
          styles.badge,
          { width: badge, height: badge, borderRadius: badge / 2, backgroundColor: stateColors[sign_result] },
        ]}
      >
        <Text style={styles.word}>{word}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  logo: { backgroundColor: grey.white },
  lines: { flex: 1, gap: 2 },
  line: { fontSize: 13, lineHeight: 18, color: grey.white },
  // It wraps before the bracket, never inside it.
  deadline: { flexDirection: 'row', flexWrap: 'wrap' },
  // Reaches over the lines above and below.
  titleButton: {
    minHeight: touchSize,
    marginVertical: (titleHeight - touchSize) / 2,
    justifyContent: 'center',
    zIndex: 1,
  },
  title: { fontSize: 17, lineHeight: titleHeight, fontWeight: '700', color: grey.white },
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderColor: grey.white },
  word: { fontSize: 11, fontWeight: '700', textAlign: 'center', color: grey.white },
});
