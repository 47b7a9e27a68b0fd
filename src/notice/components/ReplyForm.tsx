import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NoticeQuestion } from '../records';
import { isLocked } from '../reply/answers';
import { totalOf } from '../reply/products';
import { QuestionCard, type QuestionCardProps } from './QuestionCard';
import type { ReplyLook, ReplyPage } from './replyPage';
import { Total } from './Total';

interface ReplyFormProps {
  questions: NoticeQuestion[];
  look: ReplyLook;
  page: ReplyPage;
  /** The question that an answer has opened last. */
  newest: number;
  /** The question that is being answered in words: all behind it make room for the keyboard. */
  typing: number | null;
  totalColor: string;
}

/** A notice's questions, and what the chosen products cost. */
export function ReplyForm({ questions, look, page, newest, typing, totalColor }: ReplyFormProps) {
  const total = totalOf(questions);
  return (
    <>
      {questions.map((question) => (
        <Place
          key={question.id}
          question={question}
          page={page}
          locked={isLocked(question, questions, newest)}
          hidden={typing !== null && question.sort > typing}
          {...look}
        />
      ))}
      {total > 0 && typing === null && <Total amount={total} color={look.state === 'signed' ? '#CCC' : totalColor} />}
    </>
  );
}

/** Takes a question out of sight and brings it back without drawing it anew. */
const Place = memo(function Place({ hidden, ...card }: QuestionCardProps & { hidden: boolean }) {
  return (
    <View style={hidden && styles.hidden}>
      <QuestionCard {...card} />
    </View>
  );
});

const styles = StyleSheet.create({ hidden: { display: 'none' } });
