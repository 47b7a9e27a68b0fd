import { Pressable, StyleSheet } from 'react-native';
import { Glyph, space, touchSize } from '../../ui';
import { colors } from '../statusLooks';

interface ContentMarksProps {
  attachment: boolean;
  questionnaire: boolean;
  payment: boolean;
  /** Of what the notice holds. */
  color: string;
  /** For screen readers. */
  label: string;
  onPress: () => void;
}

/** What the notice holds besides its text; a tap says it in words. */
export function ContentMarks(props: ContentMarksProps) {
  const { attachment, questionnaire, payment, color, label, onPress } = props;
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.marks}>
      <Glyph name="attach" size={20} color={attachment ? color : colors.absent} />
      <Glyph name="clipboard-outline" size={18} color={questionnaire ? color : colors.absent} />
      <Glyph name="card-outline" size={19} color={payment ? color : colors.absent} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  marks: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    height: touchSize,
    marginBottom: -2,
    marginTop: -2,
    // The first glyph has a margin of its own: this brings it in line with the title.
    marginLeft: -5,
    gap: space.m,
  },
});
