import { isChosen, isLocked } from './answers';
import { normalise } from './normalise';
import { looks, questionsOf, reader, testNotice } from './testNotice';

const yes = { selected: 'Y' } as const;

test('questions and answers stand in the order of their numbers, the skip answer last', () => {
  const [question, other] = questionsOf([
    { id: '310', answers: [{ id: '00000012' }, { id: 'x' }, { id: '00000003' }] },
    { id: 22, property: null, type: 'QA', answers: [{}] },
  ]).toReversed();
  expect(question?.answer.map(({ id }) => id)).toEqual(['00000003', '00000012', 'x', '00000000']);
  expect([question?.sort, other?.sort]).toEqual([1, 0]);
  expect(other).toMatchObject({ property: { REQUIRED: 'N', MULTI_ANS: 'N' }, answer: [{}, { title: 'Skip' }] });
  expect(questionsOf([{ required: true }])[0]?.answer).toHaveLength(2);
});

test.each(['unread', 'unsign', 'expiry'] as const)('a notice that is %s shows only earlier files', (sign_result) => {
  const file = { id: 1, file: 'a', file_name: 'a', file_size: 1 };
  const questions = questionsOf(
    [{ answers: [{ ...yes, type: 'OTHER', text: 'old' }] }, { type: 'FILE', answers: [{ ...yes, file_list: [file] }] }],
    { sign_result },
  );
  expect(looks(questions)).toEqual(['open', 'closed']);
  expect(questions.map(({ is_answer, answer }) => [is_answer, answer[0]?.text, answer[0]?.file_list])).toEqual([
    ['N', null, []],
    ['N', null, [file]],
  ]);
});

describe('a signed reply', () => {
  const signed = (seeds: Parameters<typeof questionsOf>[0]) => looks(questionsOf(seeds, { sign_result: 'signed' }));

  test('shows what was skipped on its way, and closes what it never came past', () => {
    expect(signed([{ answers: [yes] }, {}, { required: true }])).toEqual(['open 11', 'open skip', 'closed']);
    expect(signed([{ answers: [{ ...yes, next_item_id: 3 }] }, {}, {}])).toEqual(['open 11', 'closed', 'open skip']);
    expect(signed([{ answers: [{ ...yes, is_end: 'Y' }] }, {}])).toEqual(['open 11', 'closed']);
  });

  test('ends at a jump whose target has no chosen answer', () => {
    expect(signed([{ answers: [{ ...yes, next_item_id: 2 }] }, {}, {}])).toEqual(['open 11', 'open skip', 'closed']);
  });

  test('of several chosen answers the last one leads on', () => {
    const answers = [{ ...yes, next_item_id: 3 }, yes];
    expect(signed([{ several: true, answers }, {}, {}])).toEqual(['open 11 12', 'open skip', 'open skip']);
  });
});

test('staff who need not answer see every question open, and none of them skipped', () => {
  for (const sign_result of ['unsign', 'signed'] as const) {
    const sent = testNotice([{ required: true }, {}], { sign_result, staff_no_reply: 'Y' });
    const { questions } = normalise(sent, { ...reader, staff: true });
    expect(looks(questions)).toEqual(['open', 'open']);
  }
});

test('a preview is a notice that can be signed and has no fee', () => {
  const transaction = { is_online_payment: 'Y', status: 'NEW', paymentUrl: 'https://pay' } as const;
  const sent = testNotice([{ answers: [yes] }], { sign_result: 'signed', staff_no_reply: '', transaction });
  const { notice, questions } = normalise(sent, { ...reader, preview: true });
  expect(notice).toMatchObject({ sign_result: 'unsign', staff_no_reply: 'N', transaction: { is_online_payment: 'N' } });
  expect(questions[0]?.answer.some(isChosen)).toBe(false);
  expect(normalise(sent, reader).notice.payment_expiry_date).toBe('2026-01-20');
});

test('at first only the first question of a notice can be answered', () => {
  const questions = questionsOf([{ required: true }, {}, {}]);
  expect(questions.map((question) => isLocked(question, questions, 0))).toEqual([false, true, true]);
});
