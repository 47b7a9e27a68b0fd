import type { Field } from '../../api';
import { singleSpaced } from '../../lib/singleSpaced';
import type { NoticeAnswer, NoticeQuestion } from '../records';
import { isChosen, isSkip, kindOf } from './answers';
import { quantityOf } from './products';

const number = (id: string | number) => parseInt(String(id), 10);

/** What the school's form expects in place of a text where the answer are files, which have long arrived. */
const filesAsText = 'mc_file';

/** The reply as form fields: question by question, in the order of the chosen answers. */
export const answerFields = (questions: readonly NoticeQuestion[]): Field[] => questions.flatMap(fieldsOf);

/** Whether two replies say the same. A question that was skipped or passed over says nothing. */
export function isSameReply(one: readonly NoticeQuestion[], other: readonly NoticeQuestion[]): boolean {
  const said = (questions: readonly NoticeQuestion[]) =>
    JSON.stringify(
      answerFields(questions)
        .map(([name, value]) => [name, singleSpaced(String(value))])
        .filter(([, value]) => value !== ''),
    );
  return said(one) === said(other);
}

function fieldsOf(question: NoticeQuestion): Field[] {
  const name = `user_answer[${question.id}]`;
  const chosen = question.answer.filter(isChosen);
  const textField: Field = [`${name}[text]`, textOf(question, chosen)];
  const answers = chosen
    .filter((answer) => !isSkip(answer))
    .map((answer, index): Field[] => {
      // An answer that the page doesn't know counts all the same.
      if (!kindOf(question, answer)) return [];
      const product = `${name}[product_list][${index}]`;
      return [
        [`${name}[ans_id][${index}]`, number(answer.id)],
        textField,
        ...(answer.type === 'PRODUCT'
          ? ([
              [`${product}[id]`, number(answer.id)],
              [`${product}[qty]`, quantityOf(answer)],
            ] satisfies Field[])
          : []),
      ];
    })
    .flat();
  if (chosen.some(isSkip)) answers.push(textField);
  // A question has one text: it stands where the first answer brings it.
  return answers.filter((field, index) => field !== textField || answers.indexOf(textField) === index);
}

/** The last text that the member typed for any answer of the question. */
function textOf(question: NoticeQuestion, chosen: NoticeAnswer[]): string {
  const kinds = chosen.map((answer) => kindOf(question, answer));
  if (kinds.includes('file')) return filesAsText;
  const typed = chosen.filter((answer, index) => kinds[index] === 'text' && answer.text);
  return String(typed.at(-1)?.text ?? '');
}
