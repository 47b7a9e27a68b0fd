import { setAnswer } from './answerChain';
import { isLocked } from './answers';
import type { NoticeQuestion } from '../records';
import { looks, questionsOf } from './testNotice';

/** Taps on answers, one after the other: 21 is the first answer of the second question, 20 skips it. */
function tap(questions: NoticeQuestion[], ...answers: number[]) {
  let last: ReturnType<typeof setAnswer>;
  for (const answer of answers) {
    const id = answer % 10 === 0 ? '00000000' : `000000${answer}`;
    last = setAnswer(questions, { question: Math.floor(answer / 10), answer: id });
    questions = last?.contentData ?? questions;
  }
  return { ...last, shown: looks(questions), questions };
}

test('a single choice: another answer takes the place of the first, a second tap changes nothing', () => {
  const start = questionsOf([{ required: true }, {}, {}]);
  const first = tap(start, 11);
  expect(first).toMatchObject({ shown: ['open 11', 'open', 'closed'], nextUnlockIndex: 1, leadsTo: 1 });
  expect(setAnswer(first.questions, { question: 1, answer: '00000011' })).toBeUndefined();
  expect(tap(first.questions, 12).shown).toEqual(['open 12', 'open', 'closed']);
  expect(first.questions[2]).toBe(start[2]);
});

test('several choices: the last one stays, and skipping excludes all others', () => {
  const start = questionsOf([{ several: true, answers: [{}, {}, {}] }, {}]);
  expect(tap(start, 11, 13).shown).toEqual(['open 11 13', 'open']);
  expect(tap(start, 11, 13, 11).shown).toEqual(['open 13', 'open']);
  expect(tap(start, 11, 11).shown).toEqual(['open 11', 'open']);
  expect(tap(start, 11, 13, 10).shown).toEqual(['open skip', 'open']);
  expect(tap(start, 10, 12).shown).toEqual(['open 12', 'open']);
  expect(tap(start, 10, 10).shown).toEqual(['open', 'closed']);
});

test('a jump closes and empties what it passes over, and a plain answer opens the next question again', () => {
  const jumping = { answers: [{ next_item_id: '5' }, {}] };
  const start = questionsOf([{}, jumping, {}, {}, {}, {}]);
  const answered = tap(start, 11, 22, 31, 41, 51, 61);
  expect(answered.shown).toEqual(['open 11', 'open 22', 'open 31', 'open 41', 'open 51', 'open 61']);

  const jumped = tap(answered.questions, 21);
  expect(jumped).toMatchObject({
    shown: ['open 11', 'open 21', 'closed', 'closed', 'open 51', 'open 61'],
    nextUnlockIndex: 4,
    leadsTo: 4,
  });
  expect(tap(jumped.questions, 22)).toMatchObject({
    shown: ['open 11', 'open 22', 'open', 'closed', 'open 51', 'open 61'],
    nextUnlockIndex: 2,
  });
});

test.each([
  ['an end', { is_end: 'Y' }, undefined],
  ['a jump back', { next_item_id: 1 }, 0],
  ['a jump to nowhere', { next_item_id: 99 }, undefined],
] as const)('%s closes all later questions', (_, answer, leadsTo) => {
  const start = questionsOf([{}, { answers: [{}, answer] }, {}, { required: true }]);
  const ended = tap(start, 11, 21, 31, 41, 22);
  expect(ended).toMatchObject({ shown: ['open 11', 'open 22', 'closed', 'closed'], canSign: true });
  expect(ended.leadsTo).toBe(leadsTo);
  expect(tap(ended.questions, 21).shown).toEqual(['open 11', 'open 21', 'open', 'closed']);
});

test('in several choices jumps and ends move nothing; with a jump an end does not count', () => {
  expect(tap(questionsOf([{ several: true, answers: [{ is_end: 'Y' }] }, {}]), 11).shown).toEqual(['open 11', 'open']);
  const both = questionsOf([{ answers: [{ is_end: 'Y', next_item_id: 3 }] }, {}, {}]);
  expect(tap(both, 11)).toMatchObject({ shown: ['open 11', 'closed', 'open'], leadsTo: 2 });
});

test('a required question holds the signature back once it is open, the first from the start', () => {
  const start = questionsOf([{ required: true }, { required: true }, { required: true }]);
  const first = { question: 1, answer: '00000011' };
  const none = questionsOf([{ required: true, answers: [{ type: 'OTHER' }] }]);
  expect(setAnswer(tap(none, 11).questions, first, true)).toMatchObject({ canSign: false });
  expect(tap(start, 11).canSign).toBe(false);
  expect(tap(start, 11, 21).canSign).toBe(false);
  expect(tap(start, 11, 21, 31).canSign).toBe(true);
});

test('what is taken back closes the next question; an answer that is not chosen has nothing to take back', () => {
  const start = questionsOf([{ answers: [{ type: 'OTHER' }, {}] }, {}]);
  const text = { question: 1, answer: '00000011' };
  const chosen = tap(start, 11);
  expect(chosen.wants).toBe('text');
  expect(looks(setAnswer(chosen.questions, text, true)!.contentData)).toEqual(['open', 'closed']);
  expect(setAnswer(tap(chosen.questions, 12).questions, text, true)).toBeUndefined();
});

test('a product comes in its usual number; a question for files asks for one', () => {
  const product = { type: 'PRODUCT', default_qty: '2' };
  const start = questionsOf([
    { type: 'SCP', answers: [product, product] },
    { type: 'FILE', answers: [{}] },
  ]);
  const { questions, wants } = tap(start, 11, 12, 21);
  expect(questions[0]?.answer.map(({ text }) => text)).toEqual([null, 2, undefined]);
  expect(wants).toBe('file');
});

test('an open question is veiled while the one that was opened last waits for its answer', () => {
  const start = questionsOf([{ answers: [{ next_item_id: 3 }, {}] }, {}, {}, {}]);
  const { questions, nextUnlockIndex = 0 } = tap(start, 11, 31, 12);
  expect(questions.map((question) => isLocked(question, questions, nextUnlockIndex))).toEqual([
    false,
    false,
    false,
    true,
  ]);
});
