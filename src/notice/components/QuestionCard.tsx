import { memo, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { rendering } from '../../platform/rendering';
import { radius, space, Text, useIsSending, useTheme } from '../../ui';
import type { NoticeQuestion } from '../records';
import { isRequired, kindOf } from '../reply/answers';
import { priceText, subtotalOf } from '../reply/products';
import { langPack } from '../texts';
import { AnswerRow } from './AnswerRow';
import type { ReplyLook, ReplyPage } from './replyPage';

export interface QuestionCardProps extends ReplyLook {
  question: NoticeQuestion;
  page: ReplyPage;
  /** No answer has led here yet. */
  locked: boolean;
}

/** One question with its answers. It renders only when something about it has changed. */
export const QuestionCard = memo(function QuestionCard(props: QuestionCardProps) {
  const { question, page, state, editing, exempt, inReport = false } = props;
  // A tapped answer shows its mark first; the question that it opens follows in a render of its own.
  const locked = useDeferredValue(props.locked);
  const isSending = useIsSending();
  const { language, lightTintColor } = useTheme();
  const { fileRemind, subtotal } = langPack[language];
  const veil = exempt ? 0.2 : locked ? 0.45 : 0;
  const title = `${question.sort + 1}. ${question.title}`;
  const several = question.property.MULTI_ANS === 'Y';
  const answers = inReport && !['MC', 'QA', 'FILE'].includes(question.type) ? [] : question.answer;
  const price = subtotalOf(question);
  return (
    <View
      testID={`question-${question.sort + 1}`}
      onLayout={({ nativeEvent: { layout } }) => page.keepHeight(question.sort, layout.height)}
      style={[styles.card, { backgroundColor: state === 'signed' ? '#CCC' : lightTintColor }]}
    >
      <View role={several ? 'group' : 'radiogroup'} aria-label={title} aria-disabled={locked} style={styles.rows}>
        <QuestionTitle
          title={title}
          reminder={question.type === 'FILE' && editing ? fileRemind : undefined}
          required={isRequired(question) && (question.unlock || exempt)}
        />
        {answers.map((answer) => {
          const kind = kindOf(question, answer);
          return (
            kind && (
              <AnswerRow
                key={answer.id}
                questionId={question.id}
                questionType={question.type}
                questionTitle={title}
                several={several}
                answer={answer}
                kind={kind}
                page={page}
                state={state}
                exempt={exempt}
                inReport={inReport}
                active={state === 'open' && veil === 0 && !isSending}
              />
            )
          );
        })}
        {price > 0 && (
          <View style={styles.subtotal}>
            <Text style={styles.sum}>{subtotal}</Text>
            <Text style={styles.sum}>{priceText(price, inReport)}</Text>
          </View>
        )}
      </View>
      {veil > 0 && <View style={[styles.veil, { backgroundColor: `rgba(0, 0, 0, ${veil})` }]} />}
    </View>
  );
});

interface QuestionTitleProps {
  title: string;
  reminder: string | undefined;
  required: boolean;
}

const QuestionTitle = memo(function QuestionTitle({ title, reminder, required }: QuestionTitleProps) {
  return (
    <Text role="heading" style={styles.title}>
      {title}
      {reminder && <Text style={styles.red}>{` ${reminder}`}</Text>}
      {required && <Text style={styles.red}> * </Text>}
    </Text>
  );
});

const styles = StyleSheet.create({
  card: { margin: space.s, padding: space.s, borderRadius: space.s, ...rendering.selfContained },
  rows: { gap: 1, borderRadius: radius.s, overflow: 'hidden' },
  title: { padding: space.m, fontSize: 16, lineHeight: 23, fontWeight: '700', color: '#000', backgroundColor: '#FFF' },
  red: { color: '#FF0000', fontWeight: '700' },
  subtotal: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: space.m,
    paddingHorizontal: space.m,
    backgroundColor: '#CCC',
  },
  sum: { fontSize: 14, fontWeight: '700', color: '#000' },
  veil: { ...StyleSheet.absoluteFill, borderRadius: space.s },
});
