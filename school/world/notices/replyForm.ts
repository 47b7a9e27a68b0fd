/*
 * Parses a posted reply form strictly and returns it in the shape a standing keeps. Fields are
 * grouped by question, the groups are compared with the notice's order, and each group is then
 * checked for its exact field names before any value is read. Any mismatch throws a
 * Misunderstanding, so a caller gets a full list of answers or none.
 */
import { Misunderstanding } from '../../core/call';
import type { Field } from '../../core/form';
import type { Notice } from '.';
import { type Answer, type Question, quantityOf } from './questions';
import type { Answered } from './seed';

/**
 * "user_answer[3101][ans_id][0]" splits into the question "3101" and the part "[ans_id][0]".
 */
const answerField = /^user_answer\[(\d+)\](\[.+\])$/;

/** Reads what a reply answers, and refuses to understand whatever the notice page should never send. */
export function readAnswers(fields: Field[], notice: Notice): Answered[] {
  const groups: { question: string; fields: Field[] }[] = [];
  for (const [name, value] of fields) {
    const [, question, part] = answerField.exec(name) ?? [];
    if (question === undefined || part === undefined) throw new Misunderstanding(`"${name}" answers nothing`);
    // Only neighbouring fields share a group. A question whose fields are torn apart makes two
    // groups, and its repeated id fails the order check below.
    if (groups.at(-1)?.question !== question) groups.push({ question, fields: [] });
    groups.at(-1)!.fields.push([part, value]);
  }
  // Unknown ids drop out here and so make the two strings differ. Once they are equal, asked and
  // groups match index by index, which the last line depends on.
  const asked = notice.questions.filter(({ id }) => groups.some(({ question }) => question === id));
  const order = asked.map(({ id }) => id).join(' ');
  const sent = groups.map(({ question }) => question).join(' ');
  if (order !== sent) throw new Misunderstanding(`expected the questions ${order}, got ${sent}`);
  return asked.map((question, index) => readAnswer(question, groups[index]!.fields));
}

function readAnswer(question: Question, fields: Field[]): Answered {
  const title = question.title.english;
  const confused = (reason: string) => new Misunderstanding(`question "${title}": ${reason}`);
  const values = new Map(fields);
  const chosen = fields
    .filter(([part]) => part.startsWith('[ans_id]'))
    .map(([, id]) => {
      // The form sends ids without leading zeros: the answer "00052001" is matched by "52001".
      const answer = question.answers.find((one) => String(Number(one.id)) === id);
      if (!answer) throw confused(`there is no answer ${id}`);
      return answer;
    });

  const expected = expectedParts(chosen).join(' ');
  const sent = fields.map(([part]) => part).join(' ');
  // This comparison also refuses missing, extra and repeated fields, so the later lookups in
  // values are sure to find their entries.
  if (expected !== sent) throw confused(`expected the fields ${expected}, got ${sent}`);
  // Ids are padded to eight digits, so comparing them as strings follows their numbers; equality
  // refuses the same answer twice.
  if (chosen.some((answer, index) => index > 0 && answer.id <= chosen[index - 1]!.id)) {
    throw confused('its answers are not in their order');
  }
  if (chosen.length === 0 && question.required) throw confused('it is required and cannot be skipped');
  if (chosen.length > 1 && !question.several) throw confused('it has more than one answer');

  const text = values.get('[text]')!;
  const problem = textProblem(question, chosen, text);
  if (problem !== undefined) throw confused(problem);

  const quantities = chosen.flatMap((answer, index) => {
    if (answer.type !== 'PRODUCT') return [];
    // The index counts all chosen answers, not just products: a product chosen second is under
    // [product_list][1], even after a plain answer.
    const product = `[product_list][${index}]`;
    if (values.get(`${product}[id]`) !== values.get(`[ans_id][${index}]`)) {
      throw confused('a product has the id of another answer');
    }
    return [readQuantity(answer, values.get(`${product}[qty]`)!, confused)];
  });
  return {
    question: title,
    answers: chosen.map((answer) => answer.title.english),
    ...(takesText(question, chosen) && { text }),
    ...(quantities.length > 0 && { quantities }),
  };
}

/** The one text of a question stands where its first answer has written it. */
const expectedParts = (chosen: Answer[]): string[] =>
  chosen.length === 0
    ? ['[text]']
    : chosen.flatMap((answer, index) => [
        `[ans_id][${index}]`,
        ...(index === 0 ? ['[text]'] : []),
        ...(answer.type === 'PRODUCT' ? [`[product_list][${index}][id]`, `[product_list][${index}][qty]`] : []),
      ]);

const takesText = ({ type }: Question, chosen: Answer[]) =>
  chosen.some((answer) => type === 'QA' || answer.type === 'OTHER');

function textProblem(question: Question, chosen: Answer[], text: string): string | undefined {
  // A file question with an answer must carry this marker as its text. takesText is false for it,
  // so the marker is not kept in the result.
  if (question.type === 'FILE' && chosen.length > 0) {
    return text === 'mc_file' ? undefined : `its text is "${text}" in place of "mc_file"`;
  }
  if (!takesText(question, chosen)) return text === '' ? undefined : `nobody asked for the text "${text}"`;
  return text.includes('&') ? 'its text holds an "&"' : undefined;
}

/**
 * Comparing the number's string with what was sent refuses spellings such as "02" or an empty
 * value. For a range of 1 to 3, "3" passes and "4" throws.
 */
function readQuantity(answer: Answer, sent: string, confused: (reason: string) => Error): number {
  const [least, , most] = quantityOf(answer);
  const quantity = Number(sent);
  if (String(quantity) !== sent || quantity < least || quantity > most) {
    throw confused(`${sent} of "${answer.title.english}" where ${least} to ${most} are to be had`);
  }
  return quantity;
}
