import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { grey, Text, useTheme } from '../../../ui';
import { cardStyles, type RequestRowProps } from '../../components/RequestList';
import { rowLabel, StateMark } from '../../components/StateMark';
import { isSick, periodText } from '../../form';
import { newLangPack } from '../texts';

export const SchoolRequestRow = memo(function SchoolRequestRow({ request, isSelected, onPress }: RequestRowProps) {
  const { language, themeColor } = useTheme();
  const name = `name_${language}` as const;
  const period = periodText(request);
  const pupil = request.user_info[name];
  const [grade, schoolClass] = [request.grade_info[name], request.class_info[name]];
  const className = grade && schoolClass && `${grade}-${schoolClass}`;
  const type = newLangPack[language][isSick(request) ? 'sickLeave' : 'personalLeave'];
  return (
    <View style={cardStyles.band}>
      <Pressable
        testID="leave-row"
        role="button"
        aria-label={rowLabel([pupil, className, type, period], request, language)}
        onPress={() => onPress(request)}
        style={({ pressed }) => [
          cardStyles.card,
          styles.border,
          isSelected && { borderColor: themeColor },
          pressed && cardStyles.pressed,
        ]}
      >
        <View style={isSick(request) ? styles.sick : styles.personal} />
        <View style={cardStyles.lines}>
          <Text style={cardStyles.period}>{period}</Text>
          <Text numberOfLines={1} style={styles.pupil}>
            {pupil}
          </Text>
          <View style={styles.details}>
            <Text style={[styles.detail, { color: themeColor }]}>{className}</Text>
            <Text style={styles.detail}>{request.create_time.replaceAll('-', '/')}</Text>
          </View>
        </View>
        <StateMark state={request.approval_status} hasFile={request.file !== ''} />
      </Pressable>
    </View>
  );
});

const dot = { width: 10, height: 10, borderRadius: 5 };

const styles = StyleSheet.create({
  border: { borderWidth: 1, borderColor: 'transparent' },
  sick: { ...dot, backgroundColor: '#e39117' },
  personal: { ...dot, backgroundColor: '#5e9906' },
  pupil: { fontSize: 15, lineHeight: 20, color: grey.text },
  // On a narrow phone the time goes below the class.
  details: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 6 },
  detail: { fontSize: 11, lineHeight: 16, color: grey.soft },
});
