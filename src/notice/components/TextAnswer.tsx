import { StyleSheet, View } from 'react-native';
import { radius, space, Text, TextInput, useTheme } from '../../ui';
import { isChosen } from '../reply/answers';
import { langPack } from '../texts';
import type { AnswerProps } from './AnswerRow';
import { Beside, type BesideProps } from './Beside';

/** An answer in the family's own words. */
export function TextAnswer({
  questionId,
  questionType,
  answer,
  page,
  state,
  active,
  inReport,
  color,
  beside,
}: AnswerProps & BesideProps & { color: string }) {
  const { qaHolder } = langPack[useTheme().language];
  const place = { question: questionId, answer: answer.id };
  const text = String(answer.text ?? '');
  const holder = inReport && answer.text === null ? '' : qaHolder;
  return (
    <>
      {questionType === 'MC' && !inReport && (
        <View aria-hidden style={styles.untouched}>
          <Text style={[styles.title, { color }, isChosen(answer) && styles.strong]}>{answer.title}</Text>
        </View>
      )}
      {state === 'signed' && (
        <Beside beside={beside}>
          <View style={styles.box}>
            <Text style={[styles.text, !text && styles.holder]}>{text || holder}</Text>
          </View>
        </Beside>
      )}
      {(state === 'open' || state === 'expired') && (
        <TextInput
          ref={(field) => page.keepField(answer.id, field)}
          multiline
          editable={active}
          aria-disabled={!active}
          aria-label={answer.title}
          placeholder={qaHolder}
          placeholderTextColor="#CCC"
          value={text}
          onFocus={() => page._startTyping(place)}
          onChangeText={(typed) => page._setText(place, typed)}
          onBlur={() => page._endTyping(place)}
          style={[styles.box, styles.text, styles.input]}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  title: { fontSize: 16, lineHeight: 24 },
  strong: { fontWeight: '700' },
  box: { minHeight: 150, padding: space.s + 2, borderRadius: radius.s, backgroundColor: '#FFF' },
  text: { fontSize: 16, lineHeight: 23, color: '#333' },
  holder: { color: '#CCC' },
  input: { height: 150, textAlignVertical: 'top' },
});
