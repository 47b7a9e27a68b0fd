import type { NoticeAnswer } from '../records';
import { answerFields, isSameReply } from './replyForm';
import { questionsOf } from './testNotice';

type Chosen = Partial<NoticeAnswer>;
type Case = [what: string, question: Parameters<typeof questionsOf>[0][number], fields: string[]];

const yes = { selected: 'Y' } as const;
const product = (text: NoticeAnswer['text']): Chosen => ({ ...yes, type: 'PRODUCT', text, default_qty: 2 });
const other = (text: NoticeAnswer['text']): Chosen => ({ ...yes, type: 'OTHER', text });

test.each<Case>([
  ['nothing chosen', { required: true }, []],
  ['a plain choice', { answers: [{}, yes] }, ['[ans_id][0]=12', '[text]=']],
  ['a typed text', { answers: [other('a = b')] }, ['[ans_id][0]=11', '[text]=a = b']],
  [
    'a text and a choice after it',
    { answers: [other('mine'), yes] },
    ['[ans_id][0]=11', '[text]=mine', '[ans_id][1]=12'],
  ],
  [
    'two texts',
    { answers: [other('one'), other('two'), other('')] },
    ['[ans_id][0]=11', '[text]=two', '[ans_id][1]=12', '[ans_id][2]=13'],
  ],
  [
    'products among others',
    { type: 'MCP', answers: [yes, product('3'), product(null)] },
    [
      ...['[ans_id][0]=11', '[text]='],
      ...['[ans_id][1]=12', '[product_list][1][id]=12', '[product_list][1][qty]=3'],
      ...['[ans_id][2]=13', '[product_list][2][id]=13', '[product_list][2][qty]=2'],
    ],
  ],
  [
    'an answer that nobody knows',
    {
      type: 'QA',
      answers: [
        { ...yes, type: 'PRODUCT' },
        { ...yes, text: 'hello' },
      ],
    },
    ['[ans_id][1]=12', '[text]=hello'],
  ],
  ['a free text', { type: 'QA', answers: [{ ...yes, text: 'hello' }] }, ['[ans_id][0]=11', '[text]=hello']],
  ['files', { type: 'FILE', answers: [yes] }, ['[ans_id][0]=11', '[text]=mc_file']],
])('%s', (_, question, fields) => {
  const sent = answerFields(questionsOf([question], { sign_result: 'signed' }));
  expect(sent.map(([name, value]) => `${name}=${value}`)).toEqual(fields.map((field) => `user_answer[1]${field}`));
});

test('a skipped question sends an empty text alone; questions follow each other', () => {
  const questions = questionsOf([{ answers: [yes] }, {}, { answers: [yes] }], { sign_result: 'signed' });
  expect(answerFields(questions).map(([name]) => name)).toEqual([
    'user_answer[1][ans_id][0]',
    'user_answer[1][text]',
    'user_answer[2][text]',
    'user_answer[3][ans_id][0]',
    'user_answer[3][text]',
  ]);
});

test('a reply comes back from the school as the same, with what was passed over marked as skipped', () => {
  const reply = (chosen: Chosen, other: Chosen = {}) =>
    questionsOf([{ answers: [chosen, {}] }, { answers: [other] }], { sign_result: 'signed' });
  const skipped = reply(yes);
  const passedOver = skipped.map((question) => ({
    ...question,
    answer: question.answer.filter(({ id }) => id !== '00000000'),
  }));
  expect(isSameReply(passedOver, skipped)).toBe(true);
  expect(isSameReply(passedOver, reply(yes, yes))).toBe(false);
  expect(isSameReply(reply(product('2')), reply(product('3')))).toBe(false);
});
