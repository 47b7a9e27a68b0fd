import { memo } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { Image } from '../../platform/image';
import type { ListedLogin } from '../../shell';
import { Card, grey, space, Text, typography, useTheme } from '../../ui';
import { loginLines } from './loginLines';

/** One remembered sign-in: the member's photo, when it was, and who. */
export const LoginRow = memo(function LoginRow({ login }: { login: ListedLogin }) {
  const { language, themeColor, lightDarkThemeColor } = useTheme();
  const { member, school, schoolClass } = loginLines(login, language);
  const uri = login.userPhoto;
  return (
    <Card style={styles.card}>
      <View aria-hidden style={styles.circle}>
        {uri ? <Image source={{ uri }} recyclingKey={uri} alt="" contentFit="contain" style={styles.photo} /> : null}
      </View>
      <View testID="previous-login" accessible style={styles.lines}>
        <Line text={login.date} style={styles.date} />
        <Line text={member} style={{ fontWeight: '700', color: grey.text }} />
        <Line text={school} style={{ fontWeight: '700', color: lightDarkThemeColor }} />
        <Line text={schoolClass} style={{ color: themeColor }} />
      </View>
    </Card>
  );
});

const Line = ({ text, style }: { text: string; style: TextStyle }) =>
  text ? (
    <Text numberOfLines={1} style={[styles.line, style]}>
      {text}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.m, margin: 8, padding: 8, borderRadius: 8 },
  circle: { width: 72, height: 72, borderRadius: 36, overflow: 'hidden', backgroundColor: 'lightgray' },
  photo: { flex: 1 },
  lines: { flex: 1 },
  line: { fontSize: 14, lineHeight: 20 },
  date: { ...typography.small, color: grey.soft },
});
