import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NoticeQuestion } from '../records';
import { isLocked } from '../reply/answers';
import { _renderTotalAmount } from '../reply/products';
import { QuestionCard, type QuestionCardProps } from './QuestionCard';
import type { ReplyLook, ReplyPage } from './replyPage';
import { Total } from './Total';

interface ReplyFormProps {
  questions: NoticeQuestion[];
  look: ReplyLook;
  page: ReplyPage;
  /** The question that an answer has opened last. */
  newest: number;
  /** The question that is being typed in: those after it make room for the keyboard. */
  typing: number | null;
  totalColor: string;
}

/** A notice's questions, and what the chosen products cost. */
export function ReplyForm({ questions, look, page, newest, typing, totalColor }: ReplyFormProps) {
  const total = _renderTotalAmount(questions);
  return (
    <>
      {questions.map((question) => (
        <HideableCard
          key={question.id}
          question={question}
          page={page}
          locked={isLocked(question, questions, newest)}
          hidden={typing !== null && question.sort > typing}
          {...look}
        />
      ))}
      {Number(total) > 0 && typing === null && (
        <Total amount={total} color={look.state === 'signed' ? '#CCC' : totalColor} />
      )}
    </>
  );
}

/** Hides a question and shows it again without rendering its card. */
const HideableCard = memo(function HideableCard({ hidden, ...card }: QuestionCardProps & { hidden: boolean }) {
  return (
    <View style={hidden && styles.hidden}>
      <QuestionCard {...card} />
    </View>
  );
});

const styles = StyleSheet.create({ hidden: { display: 'none' } });
