import { StyleSheet, View } from 'react-native';
import { Image } from '../../platform/image';
import { grey, space, Switch, Text, typography, useIsSending, useTheme } from '../../ui';
import { pictures } from '../../ui/pictures';
import { langPack } from '../texts';
import { SectionTitle } from './SectionTitle';

export interface ReplyTitleProps {
  editing: boolean;
  /** Starts and abandons the change of a signed reply; absent where it can't be changed. */
  onEdit?: (() => void) | undefined;
}

/** Where the notice ends and the reply form begins. */
export function ReplyTitle({ editing, onEdit }: ReplyTitleProps) {
  const { language } = useTheme();
  const isSending = useIsSending();
  const { voteSection, modifyVote } = langPack[language];
  return (
    <>
      <View aria-hidden style={styles.cut}>
        <View style={styles.line} />
        <Image source={pictures.scissors} alt="" contentFit="contain" style={styles.scissors} />
        <View style={styles.line} />
      </View>
      <SectionTitle glyph="create" text={voteSection}>
        {onEdit && (
          <>
            <Text aria-hidden style={styles.edit}>
              {modifyVote}
            </Text>
            <Switch label={modifyVote} value={editing} onChange={onEdit} disabled={isSending} />
          </>
        )}
      </SectionTitle>
    </>
  );
}

const styles = StyleSheet.create({
  cut: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginVertical: space.s },
  line: { flex: 1, borderTopWidth: 1, borderStyle: 'dashed', borderColor: grey.faint },
  scissors: { width: 24, height: 24 },
  edit: { ...typography.small, color: grey.soft },
});
