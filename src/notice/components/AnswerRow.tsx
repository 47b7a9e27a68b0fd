import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fillIn } from '../../lib/languages';
import { Glyph, space, Text, touchSize, useTheme } from '../../ui';
import type { NoticeAnswer, NoticeQuestion } from '../records';
import { type AnswerKind, isChosen, jumpOf } from '../reply/answers';
import { langPack } from '../texts';
import { FileAnswer } from './FileAnswer';
import { ProductLine, quantityHeight } from './ProductLine';
import type { ReplyLook, ReplyPage } from './replyPage';
import { TextAnswer } from './TextAnswer';

export interface AnswerProps extends Pick<ReplyLook, 'state' | 'exempt' | 'inReport'> {
  questionId: NoticeQuestion['id'];
  questionType: NoticeQuestion['type'];
  /** The phones' screen readers announce no groups, so each answer names its question. */
  questionTitle: string;
  /** Others may be chosen beside it. */
  several: boolean;
  answer: NoticeAnswer;
  kind: AnswerKind;
  page: ReplyPage;
  /** It can be chosen, and what belongs to it changed. */
  active: boolean;
}

const lineHeight = 24;

/**
 * One answer. A tap anywhere on it chooses it. Where it holds controls, such as a text field, the choice lies under them
 * as an element of its own, so that they have their taps to themselves and are there for screen readers too.
 */
export const AnswerRow = memo(function AnswerRow(props: AnswerProps) {
  const { questionId, questionTitle, several, answer, kind, page, state, exempt, inReport, active } = props;
  const { language, themeColor } = useTheme();
  const chosen = isChosen(answer);
  const color = chosen && state !== 'signed' ? themeColor : '#333';
  const mark = several ? (chosen ? 'checkbox' : 'square-outline') : chosen ? 'radio-button-on' : 'radio-button-off';
  // The mark stands in the middle of the first line, which a button makes higher.
  const firstLine = kind === 'file' ? touchSize : answer.type === 'PRODUCT' ? quantityHeight : lineHeight;

  const hints = chosen || exempt ? hintsOf(answer, page, langPack[language]) : [];
  const title = answer.title + hints.join('');
  const choice = {
    role: several ? 'checkbox' : 'radio',
    'aria-checked': chosen,
    'aria-label': title,
    accessibilityHint: questionTitle,
    disabled: !active,
    onPress: () => page._setAnswer({ question: questionId, answer: answer.id }),
  } as const;

  // Most answers are no more than a mark and a title, and a long notice has hundreds: so they take few views.
  if (kind === 'choice' && answer.type !== 'PRODUCT') {
    return (
      <Pressable {...choice} style={({ pressed }) => [styles.row, styles.plain, pressed && styles.pressed]}>
        <Glyph name={mark} size={22} color={color} style={styles.plainMark} />
        <AnswerTitle title={title} color={color} chosen={chosen} />
      </Pressable>
    );
  }

  const hintLines = hints.map((hint) => (
    <View key={hint} aria-hidden style={styles.untouched}>
      <Text style={[styles.title, styles.strong, inReport && styles.small, { color }]}>{hint}</Text>
    </View>
  ));
  const beside = inReport && hints.length > 0 ? hintLines : undefined;
  return (
    <View style={styles.row}>
      <Pressable {...choice} style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]} />
      <View style={[styles.mark, { height: firstLine }]}>
        <Glyph name={mark} size={22} color={color} />
      </View>
      <View style={styles.body}>
        {kind === 'choice' ? (
          <View style={styles.choice}>
            <View aria-hidden style={[styles.titleLine, { minHeight: firstLine }]}>
              <AnswerTitle title={title} color={color} chosen={chosen} />
            </View>
            <ProductLine {...props} color={color} />
          </View>
        ) : (
          <>
            {kind === 'text' ? (
              <TextAnswer {...props} color={color} beside={beside} />
            ) : (
              <FileAnswer {...props} beside={beside} />
            )}
            {!beside && hintLines}
          </>
        )}
      </View>
    </View>
  );
});

const AnswerTitle = memo(function AnswerTitle(props: { title: string; color: string; chosen: boolean }) {
  return <Text style={[styles.title, { color: props.color }, props.chosen && styles.strong]}>{props.title}</Text>;
});

/** Where the reply goes on after an answer, when that isn't the next question. */
function hintsOf(answer: NoticeAnswer, page: ReplyPage, texts: { jumpTo: string; voteEnd: string }): string[] {
  const jump = jumpOf(answer);
  const target = jump === undefined ? undefined : page.numberOf(jump);
  return [
    ...(target === undefined ? [] : [fillIn(texts.jumpTo, { num: target })]),
    ...(answer.is_end === 'Y' ? [texts.voteEnd] : []),
  ];
}

const styles = StyleSheet.create({
  row: {
    minHeight: touchSize + space.xs,
    flexDirection: 'row',
    gap: space.s,
    paddingVertical: space.m,
    paddingHorizontal: space.m,
    backgroundColor: '#EEE',
  },
  pressed: { backgroundColor: '#DDD' },
  untouched: { pointerEvents: 'none' },
  plain: { alignItems: 'flex-start' },
  plainMark: { lineHeight },
  mark: { justifyContent: 'center', pointerEvents: 'none' },
  body: { flex: 1, gap: space.s, pointerEvents: 'box-none' },
  choice: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space.s,
    rowGap: space.xs,
    pointerEvents: 'box-none',
  },
  titleLine: { flexShrink: 1, justifyContent: 'center', pointerEvents: 'none' },
  title: { fontSize: 16, lineHeight, flexShrink: 1 },
  small: { fontSize: 13, lineHeight: 18 },
  strong: { fontWeight: '700' },
});
