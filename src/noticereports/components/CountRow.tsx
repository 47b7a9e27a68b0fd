import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { grey, radius, space, Text, touchSize, typography, useTheme } from '../../ui';
import { answerLabel, type CountLine, wasChosen } from '../answerCounts';
import type { VoteResultAnswer, VoteResultQuestion } from '../records';
import { countTexts } from '../texts';

interface CountRowProps {
  line: CountLine;
  onOpen: (question: VoteResultQuestion, answer: VoteResultAnswer) => void;
}

/** One line of a question's card: its title, or an answer with the number of those who chose it. */
export const CountRow = memo(function CountRow({ line, onOpen }: CountRowProps) {
  const { language, themeColor, lightTintColor } = useTheme();
  const { count, userInputText } = countTexts[language];
  if (line.kind === 'question') {
    return (
      <View accessible role="heading" style={[styles.row, styles.head, { backgroundColor: themeColor }]}>
        <Text style={[styles.number, styles.title]}>{`${line.number}.`}</Text>
        <Text style={[styles.label, styles.title]}>{line.question.title}</Text>
        <Text style={[styles.count, styles.title]}>{count}</Text>
      </View>
    );
  }
  const chosen = wasChosen(line.answer);
  return (
    <Pressable
      role="button"
      disabled={!chosen}
      onPress={() => onOpen(line.question, line.answer)}
      style={({ pressed }) => [
        styles.row,
        styles.answer,
        { backgroundColor: chosen ? lightTintColor : '#EEE' },
        pressed && styles.pressed,
      ]}
    >
      <Text style={styles.label}>{answerLabel(line.answer, userInputText)}</Text>
      <Text style={[styles.count, chosen ? styles.some : styles.none]}>{`( ${line.answer.times} )`}</Text>
    </Pressable>
  );
});

const numberWidth = 32;

const styles = StyleSheet.create({
  row: {
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: space.s,
    padding: space.s,
  },
  head: { marginTop: space.m, borderTopLeftRadius: radius.m, borderTopRightRadius: radius.m },
  answer: { paddingLeft: space.s + numberWidth, borderWidth: 1, borderTopWidth: 0, borderColor: grey.white },
  pressed: { opacity: 0.6 },
  number: { ...typography.body, width: numberWidth },
  label: { ...typography.body, flex: 1, color: '#000' },
  count: { ...typography.body, minWidth: 64, textAlign: 'center' },
  title: { fontWeight: '700', color: grey.white },
  some: { fontWeight: '700', color: '#2b6bd1' },
  none: { color: '#CCC' },
});
