import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, space } from '../../ui';
import { colors } from '../statusLooks';
import { langPackExt } from '../texts';

interface ContentMarksProps {
  attachment: boolean;
  questionnaire: boolean;
  payment: boolean;
  /** Of what the notice holds. */
  color: string;
  language: LanguageCode;
  onPress: () => void;
}

/** What the notice holds besides its text; a tap says it in words. */
export const ContentMarks = memo(function ContentMarks(props: ContentMarksProps) {
  const { attachment, questionnaire, payment, color, language, onPress } = props;
  return (
    <Pressable
      role="button"
      aria-label={langPackExt[language].alertTitle.noticeContent}
      onPress={onPress}
      style={styles.marks}
    >
      <Glyph name="attach" size={20} color={attachment ? color : colors.absent} />
      <Glyph name="clipboard-outline" size={18} color={questionnaire ? color : colors.absent} />
      <Glyph name="card-outline" size={19} color={payment ? color : colors.absent} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  marks: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', height: 40, gap: space.m },
});
