import type { NoticeAnswer, NoticeDetail, NoticeQuestion, SentNotice, SentQuestion } from '../records';
import { isChosen, jumpOf, skipId } from './answers';

export interface NormaliseOptions {
  /** The notice is only looked at, as a family would see it before signing. */
  preview: boolean;
  staff: boolean;
  /** "Skip this question" */
  skipTitle: string;
}

/** Staff who may sign this notice without answering it. */
export const isExempt = (notice: Pick<SentNotice, 'staff_no_reply'>, staff: boolean): boolean =>
  staff && notice.staff_no_reply === 'Y';

/** Makes a fetched notice what the page works with: the notice itself, and its questions with the reply so far. */
export function normalise(
  { item, ...notice }: SentNotice,
  { preview, staff, skipTitle }: NormaliseOptions,
): { notice: NoticeDetail; questions: NoticeQuestion[] } {
  if (preview) {
    notice.sign_result = 'unsign';
    notice.transaction = { is_online_payment: 'N', status: '', paymentUrl: '', fpsUrl: '' };
  }
  if (notice.transaction.is_online_payment === 'Y') notice.payment_expiry_date ||= notice.end_date;

  const exempt = isExempt(notice, staff);
  const questions = inOrder(item);
  const reached = notice.sign_result === 'signed' && !exempt ? reachedQuestions(questions) : new Set();
  return {
    notice,
    questions: questions.map((question, sort) => {
      const required = question.property.REQUIRED === 'Y';
      const passed = reached.has(question) && !required;
      const held = notice.sign_result === 'signed' ? question : unanswered(question, preview);
      const answers = inOrder(held.answer);
      const is_answer = passed ? 'Y' : held.is_answer;
      return {
        ...held,
        type: ['SCQ', 'MCQ', 'SCP', 'MCP'].includes(question.type) ? 'MC' : question.type,
        answer: required ? answers : [...answers, skipAnswer(skipTitle, passed && held.is_answer === 'N')],
        is_answer,
        sort,
        unlock: sort === 0 || is_answer === 'Y' || exempt,
      };
    }),
  };
}

/** By their numbers; ids that are none come last, as they were sent. */
function inOrder<Entry extends { id: string | number }>(entries: Entry[]): Entry[] {
  const place = ({ id }: Entry) => (/^\d+$/.test(String(id)) ? Number(id) : Infinity);
  return [...entries].sort((one, other) => (place(one) === place(other) ? 0 : place(one) - place(other)));
}

/**
 * The questions that a signed reply has come past on its way: not those that it jumped over, nor those behind an answer
 * that ended it. Of several chosen answers the last one leads on.
 */
function reachedQuestions(questions: SentQuestion[]): Set<SentQuestion> {
  const reached = new Set<SentQuestion>();
  let target: string | undefined;
  let ended = false;
  for (const question of questions) {
    if (!ended && (target === undefined || target === String(question.id))) reached.add(question);
    for (const answer of inOrder(question.answer).filter(isChosen)) {
      target = jumpOf(answer);
      ended ||= answer.is_end === 'Y';
    }
  }
  return reached;
}

/** Of what the back end holds for a notice that isn't signed, the files are shown: they go out with the signature. */
const unanswered = (question: SentQuestion, preview: boolean): SentQuestion => ({
  ...question,
  is_answer: 'N',
  answer: question.answer.map((answer) => ({
    ...answer,
    selected: 'N',
    text: null,
    file_list: preview ? [] : answer.file_list,
  })),
});

const skipAnswer = (title: string, chosen: boolean): NoticeAnswer => ({
  type: 'NORMAL',
  id: skipId,
  title,
  next_item_id: '',
  is_end: 'N',
  price: 0,
  default_qty: 0,
  min_qty: 0,
  max_qty: 0,
  selected: chosen ? 'Y' : 'N',
  text: undefined,
  file_list: [],
});
