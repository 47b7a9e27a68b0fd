/*
 * Turns question seeds into numbered, typed questions. The maker fills in the single answer that
 * text and file questions need, then works out each type from the seed's own fields. Its two
 * counters live in the closure, so ids stay distinct only while one school keeps using one maker.
 */
import { type Words, words } from '../words';
import type { AnswerSeed, QuestionSeed } from './seed';

export interface Answer extends AnswerSeed {
  /** Eight digits, as the back end keeps it. */
  id: string;
  type: 'NORMAL' | 'OTHER' | 'PRODUCT';
}

export interface Question extends QuestionSeed {
  id: string;
  type: 'SCQ' | 'MCQ' | 'SCP' | 'MCP' | 'QA' | 'FILE';
  answers: Answer[];
}

const usualQuestions: QuestionSeed[] = [
  {
    title: words('你們會參加嗎？', '你们会参加吗？', 'Will you join us?'),
    required: true,
    answers: [
      { title: words('會，我們會來', '会，我们会来', 'Yes, we will come') },
      { title: words('這次不能來', '这次不能来', 'Not this time'), ends: true },
    ],
  },
  {
    title: words('有甚麼想告訴老師？', '有什么想告诉老师？', 'Anything you would like to tell us?'),
    kind: 'text',
  },
];

/** The least, the usual and the greatest number of a product. */
export const quantityOf = ({ quantity = [1, 1, 10] }: AnswerSeed) => quantity;

const onlyAnswer: Record<'text' | 'file', Words> = {
  text: words('回覆', '回复', 'Reply'),
  file: words('照片', '照片', 'Photo'),
};

/**
 * A price decides before withText does, and a price of 0 still makes a product.
 */
const answerType = (answer: AnswerSeed): Answer['type'] =>
  answer.price !== undefined ? 'PRODUCT' : answer.withText ? 'OTHER' : 'NORMAL';

function questionType({ kind = 'choice', several, answers = [] }: QuestionSeed): Question['type'] {
  if (kind !== 'choice') return kind === 'text' ? 'QA' : 'FILE';
  // One priced answer is enough: a lunch question with two priced boxes and "We bring our own"
  // becomes SCP, or MCP if several may be chosen.
  const withProducts = answers.some(({ price }) => price !== undefined);
  return several ? (withProducts ? 'MCP' : 'MCQ') : withProducts ? 'SCP' : 'SCQ';
}

/** Numbers the questions and answers of one school's notices: no two have the same id. */
export function questionMaker() {
  // Both counters are raised before use, so the first ids are "3101" and "00052001".
  let questions = 3100;
  let answers = 52000;
  return (seeds: boolean | QuestionSeed[] = []): Question[] =>
    (seeds === true ? usualQuestions : seeds || []).map((seed) => {
      const { kind = 'choice' } = seed;
      const given = seed.answers ?? (kind === 'choice' ? [] : [{ title: onlyAnswer[kind] }]);
      return {
        ...seed,
        id: String(++questions),
        type: questionType(seed),
        answers: given.map((answer) => ({
          ...answer,
          id: String(++answers).padStart(8, '0'),
          type: answerType(answer),
        })),
      };
    });
}
