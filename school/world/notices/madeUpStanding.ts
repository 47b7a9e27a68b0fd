/*
 * Derives a member's standing from hashes, so the same notice and account give the same result on
 * each call and nothing has to be stored. A state is drawn first. A signed notice then gets its
 * payment and, unless staff are excused from replying, a walk through its questions along the
 * jumps a form would take. Each stop picks answers first, because uploads, text and quantities all
 * hang on what was picked.
 */
import { createHash } from 'node:crypto';
import type { Account } from '../accounts';
import type { Notice, Standing, Upload } from '.';
import { type Answer, type Question, quantityOf } from './questions';
import type { Answered } from './seed';

/**
 * Four of the six places hold 'signed', so about two draws in three go on to payment and replies.
 */
const states = ['signed', 'signed', 'signed', 'signed', 'unsign', 'unread'] as const;
const texts = [
  '謝謝老師！',
  'Grandma will come too.',
  '我們可能遲到十分鐘。',
  'We look forward to it!',
  '請致電媽媽。',
];
const photos = ['kite.jpg', 'lunch.jpg', 'balloons.jpg'];

/** A number below `count`, always the same for the same member, notice and matter. */
type Dice = (matter: string, count: number) => number;

/** What somebody without a sample sign-in has done with a notice, so that the staff's reports have something to show. */
export function madeUpStanding(notice: Notice, account: Account): Standing {
  const dice: Dice = (matter, count) =>
    createHash('md5').update(`${notice.id} ${account.id} ${matter}`).digest().readUInt32BE() % count;
  const state = states[dice('state', states.length)]!;
  const standing: Standing = { state, reply: [], payment: '', uploads: [] };
  if (state !== 'signed') return standing;
  if (notice.fee) standing.payment = 'SUCCESS';
  if (account.kind !== 'STUDENT' && notice.staffNeedNotReply) return standing;

  for (let place = 0; place < notice.questions.length;) {
    const question = notice.questions[place]!;
    const chosen = choose(question, dice);
    const uploads = question.type === 'FILE' ? chosen.flatMap((answer) => uploadsUnder(answer, account, dice)) : [];
    standing.uploads.push(...uploads);
    standing.reply.push({
      ...answered(question, chosen, dice),
      ...(uploads.length > 0 && { files: uploads.map(({ name }) => name) }),
    });
    if (chosen.some(({ ends }) => ends)) break;
    // goTo counts questions from one and place from zero: goTo 4 at place 0 gives max(3, 1) = 3,
    // the fourth question, and no goTo gives max(-1, 1) = 1. The place + 1 keeps the walk moving
    // forward, so it ends.
    place = Math.max((chosen.at(-1)?.goTo ?? 0) - 1, place + 1);
  }
  return standing;
}

/** Nothing for a question that is skipped. */
function choose({ id, required, several, answers }: Question, dice: Dice): Answer[] {
  // The empty list has to be caught before the next draw, since a remainder by zero is NaN.
  if (answers.length === 0 || (!required && dice(`skip ${id}`, 4) === 0)) return [];
  const one = dice(id, answers.length);
  return answers.filter((answer, index) => index === one || (several && dice(answer.id, 3) === 0));
}

function answered(question: Question, chosen: Answer[], dice: Dice): Answered {
  const quantities = chosen
    .filter(({ type }) => type === 'PRODUCT')
    .map((product) => {
      const [least, , most] = quantityOf(product);
      // At most three values are drawn from the least upwards: 1 to 10 gives 1, 2 or 3.
      return least + dice(`quantity ${product.id}`, Math.min(most - least + 1, 3));
    });
  const takesText = chosen.some(({ type }) => type === 'OTHER' || question.type === 'QA');
  return {
    question: question.title.english,
    answers: chosen.map(({ title }) => title.english),
    ...(takesText && { text: texts[dice(`text ${question.id}`, texts.length)]! }),
    ...(quantities.length > 0 && { quantities }),
  };
}

/** Phones call every photo "image.jpg". */
function uploadsUnder(answer: Answer, account: Account, dice: Dice): Upload[] {
  const sent = [['image.jpg', photos[dice('photo', photos.length)]!]];
  if (dice('scan', 4) === 0) sent.push(['SCAN.PDF', 'timetable.pdf']);
  return sent.map(([name, file], index) => ({
    id: `${account.id}${Number(answer.id)}${index}`,
    answer: answer.id,
    name: name!,
    size: 180_000,
    path: `/shelf/${file}`,
  }));
}
