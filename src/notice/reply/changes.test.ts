import { setAnswer } from './answerChain';
import { addFile, removeFile, restored } from './files';
import { quantitiesOf, subtotalOf, totalOf } from './products';
import { setText, textSize, typedText } from './setText';
import { questionsOf } from './testNotice';

const yes = { selected: 'Y' } as const;
const place = { question: 2, answer: '00000021' };

test('a required text holds the signature back while it is empty', () => {
  const start = questionsOf([{}, { required: true, type: 'QA', answers: [{}] }]);
  const { contentData } = setAnswer(setAnswer(start, { question: 1, answer: '00000011' })!.contentData, place)!;
  for (const [text, canSign] of [
    ['hello', true],
    ['', false],
    ['h', true],
  ] as const) {
    expect(setText(contentData, place, text)).toMatchObject({ canSign, contentData: [{}, { answer: [{ text }] }] });
  }
});

test.each([
  ['a&b', 'a＆b', 5, 3],
  ['中文', '中文', 6, 2],
  ['🎈', '🎈', 4, 2],
  ['', '', 0, 0],
])('%j is kept as %s: %d bytes, %d letters', (typed, kept, byte, letter) => {
  expect(typedText(typed)).toBe(kept);
  expect(textSize(kept)).toEqual({ byte, letter });
});

test('products: the number set, else the usual one, and only what is chosen', () => {
  const product = { type: 'PRODUCT', price: '12.50', default_qty: '2' };
  const answers = [{ ...product, ...yes, text: 3 }, { ...product, ...yes }, product, yes];
  const questions = questionsOf([{ type: 'MCP', several: true, answers }, {}], { sign_result: 'signed' });
  expect(questions.map(subtotalOf)).toEqual([62.5, 0]);
  expect(totalOf(questions)).toBe(62.5);
});

test.each([
  ['1', '5', [1, 2, 3, 4, 5]],
  [2, 2, [2]],
  [5, 1, [3]],
  [undefined, '', [3]],
])('a product from %j to %j', (min_qty, max_qty, quantities) => {
  const answer = { id: 1, type: 'PRODUCT', title: '', ...yes, default_qty: '3', min_qty, max_qty };
  expect(quantitiesOf(answer as never)).toEqual(quantities);
});

describe('files', () => {
  const files = (questions: ReturnType<typeof questionsOf>) => questions[1]?.answer[0]?.file_list?.map(({ id }) => id);
  const sent = (id: number) => ({ id, file: `https://files/${id}`, name: `${id}.jpg` });
  const start = questionsOf([{}, { type: 'FILE', answers: [{}] }, {}]);

  test('a question is answered as long as it has one', () => {
    const one = addFile(start, place, sent(1), 10).contentData;
    const two = addFile(one, place, sent(2), 20).contentData;
    expect(two[1]).toMatchObject({ is_answer: 'Y' });
    expect(files(removeFile(two, place, 'https://files/3').contentData)).toEqual([1, 2]);
    const none = removeFile(removeFile(two, place, 'https://files/1').contentData, place, 'https://files/2');
    expect(none.contentData[1]).toMatchObject({ is_answer: 'N', answer: [{ file_list: [] }, {}] });
  });

  test('going back to an earlier reply keeps the files that are there now', () => {
    const edited = addFile(setAnswer(start, { question: 1, answer: '00000011' })!.contentData, place, sent(1), 10);
    const back = restored(start, edited.contentData);
    expect(back[0]).toBe(start[0]);
    expect(back[1]).toMatchObject({ is_answer: 'Y', answer: [{ selected: 'N' }, {}] });
    expect(files(back)).toEqual([1]);
  });
});
