import { StyleSheet, View } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { Button, grey, space, Text, tone, useTheme } from '../../../ui';
import type { NameTagMode } from '../../calls';
import type { AIPhoto } from '../../records';
import { commonTexts } from '../../texts';
import { carouselTexts } from '../texts';

const earlier = {
  none: { line: 'modifyTagAsk1', color: grey.soft },
  add: { line: 'modifyTagAsk2', color: tone.success },
  remove: { line: 'modifyTagAsk3', color: tone.error },
} as const;

interface NameTagCardProps {
  /** Absent for a moment after the last photo has left the list; the card keeps its room. */
  photo: AIPhoto | undefined;
  position: number;
  onAnswer: (mode: NameTagMode, photo: AIPhoto) => void;
}

/** Asks whether the child is in the photo, and shows what was said before. */
export function NameTagCard({ photo, position, onAnswer }: NameTagCardProps) {
  const { language } = useTheme();
  if (!photo) return <View style={styles.card} />;
  const texts = carouselTexts[language];
  const said = photo.ai_process_status === null ? 'none' : photo.ai_process_status === '1' ? 'add' : 'remove';
  const { line, color } = earlier[said];
  const button = (mode: NameTagMode) => (
    <Button
      label={commonTexts[language][mode === 'add' ? 'yes' : 'no']}
      glyph={mode === 'add' ? 'checkmark' : 'close'}
      kind={said === mode ? 'filled' : 'outlined'}
      color={earlier[mode].color}
      onPress={() => onAnswer(mode, photo)}
      style={styles.button}
    />
  );
  return (
    <View style={styles.card}>
      <Text style={[styles.line, { color }]}>{fillIn(texts[line], { photoIndex: position + 1 })}</Text>
      <Text style={[styles.line, styles.question]}>
        {said === 'none' ? texts.yourKidInside1 : texts.yourKidInside2}
      </Text>
      <View style={styles.buttons}>
        {button('add')}
        {button('remove')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 144,
    justifyContent: 'space-evenly',
    margin: space.s,
    paddingVertical: space.xs,
    paddingHorizontal: space.m,
    borderRadius: 10,
    backgroundColor: grey.white,
  },
  line: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  question: { fontSize: 15, lineHeight: 20, fontWeight: '700', color: grey.text },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
