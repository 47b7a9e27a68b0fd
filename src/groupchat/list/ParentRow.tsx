import { Pressable, StyleSheet } from 'react-native';
import { fillIn } from '../../lib/languages';
import { Badge, Glyph, grey, radius, shadow, space, Text, useTheme } from '../../ui';
import { labels } from '../texts/labels';
import { listTexts } from '../texts/list';
import type { ConversationRow } from './conversations';

interface ParentRowProps {
  row: ConversationRow;
  count: number;
  onPress: () => void;
}

export function ParentRow({ row, count, onPress }: ParentRowProps) {
  const { themeColor, language } = useTheme();
  const title = row.name + listTexts[language].teacher;
  return (
    <Pressable
      role="button"
      aria-label={count > 0 ? `${title}, ${fillIn(labels[language].newCount, { count })}` : title}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Text style={[styles.title, row.is_class_master === 'Y' && styles.bold]}>{title}</Text>
      <Badge count={count} />
      <Glyph name="chevron-forward" size={20} color={themeColor} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginVertical: 5,
    marginHorizontal: 10,
    padding: space.l,
    borderRadius: radius.m,
    backgroundColor: grey.white,
    ...shadow.card,
  },
  pressed: { opacity: 0.6 },
  title: { flex: 1, fontSize: 16, color: grey.text },
  bold: { fontWeight: '700' },
});
