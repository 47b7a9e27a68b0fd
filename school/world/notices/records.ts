/*
 * Builds the records that the notice list and the notice page read, from a notice and one
 * account's standing. The detail record maps each question through questionRecord, which finds the
 * matching reply and then asks the helpers for the price, text and files of each answer. Replies
 * are tied to questions and answers by their English titles, whatever language is shown, so those
 * titles must differ within a notice and within a question.
 */
import type { World } from '..';
import type { Account } from '../accounts';
import { noLastDay } from '../habits';
import { paymentUrls } from '../orders';
import type { Language } from '../words';
import { bodyOf } from './body';
import { categories } from './categories';
import { type Notice, type Standing, standingOf, stateFor, type Upload } from '.';
import { type Answer, type Question, quantityOf } from './questions';
import type { Answered } from './seed';

export const yesNo = (value: unknown) => (value ? 'Y' : 'N');

/**
 * The value true stands for one default file, and false or nothing for an empty list.
 */
const attachmentsOf = ({ attachments }: Notice): string[] =>
  attachments === true ? ['timetable.pdf'] : attachments || [];

/** A row of the notice list. */
export function noticeSummary(world: World, notice: Notice, account: Account, lang: Language) {
  // Only the payment is taken from here; the sign result comes from stateFor, which is also given
  // the world.
  const { payment } = standingOf(notice, account);
  return {
    notice_id: notice.id,
    title: notice.title[lang],
    publish_date: notice.published,
    end_date: notice.ends ?? noLastDay(world),
    sign_result: stateFor(world, notice, account),
    cat_name: categories[notice.category ?? 'general'][lang],
    attach_status: yesNo(attachmentsOf(notice).length),
    vote_status: yesNo(notice.questions.length),
    reply_status: yesNo(notice.questions.some(({ type }) => type === 'QA')),
    is_select_payment: notice.fee ? 'Y' : null,
    payment_status: notice.fee ? payment || 'NEW' : null,
    is_new: yesNo((notice.daysAgo ?? 0) < 3),
  };
}

/** The whole notice, as the notice page reads it. */
export function noticeDetail(world: World, notice: Notice, account: Account, lang: Language, origin: string) {
  const standing = standingOf(notice, account);
  const files = attachmentsOf(notice).map((name) => ({
    file: `${origin}/shelf/${encodeURIComponent(name)}`,
    file_name: name,
  }));
  // Every question gets a record, including those the reply jumped over, which then show nothing
  // selected.
  const items = notice.questions.map((question) => questionRecord(world, notice, question, standing, lang, origin));
  return {
    notice_id: notice.id,
    title: notice.title[lang],
    publish_date: notice.published,
    // The usual school's list says null where this record has a date of noughts.
    end_date: notice.ends ?? noLastDay(world) ?? '0000-00-00',
    content: bodyOf(notice, lang, origin),
    sign_result: stateFor(world, notice, account),
    vote_status: yesNo(items.length),
    // A reply comes with its questions under their ids, a blank form as a list.
    item: standing.reply.length ? Object.fromEntries(items.map((item) => [item.id, item])) : items,
    attach_file_list: files,
    ...(files.length > 1 && { attach_file_name_list: files }),
    check_password: yesNo(notice.needsPassword),
    staff_no_reply: notice.staffNeedNotReply ? 'Y' : '',
    parents_reply_amend: yesNo(notice.replyCanChange),
    ...paymentRecord(world, notice, account, lang, origin),
  };
}

/**
 * Whether there is a fee decides the whole shape. With one, is_select_payment is 'Y' only for
 * paidBy 'order', whereas the list's field of the same name is 'Y' for any fee.
 */
function paymentRecord(world: World, notice: Notice, account: Account, lang: Language, origin: string) {
  if (!notice.fee) {
    const transaction = { is_online_payment: 'N', status: null, paymentUrl: '' };
    return { payment_expiry_date: null, is_select_payment: 'N', transaction };
  }
  return {
    payment_expiry_date: notice.payEnds ?? null,
    is_select_payment: yesNo(notice.paidBy === 'order'),
    transaction: {
      is_online_payment: 'Y',
      status: standingOf(notice, account).payment,
      ...paymentUrls(world, notice, account, lang, origin),
    },
  };
}

export function questionRecord(
  world: World,
  notice: Notice,
  question: Question,
  standing: Standing,
  lang: Language,
  origin: string,
) {
  const { required, several } = question;
  // Without a reply to this question the result is undefined, so the filter below chooses nothing
  // and is_answer becomes 'N'.
  const answered = standing.reply.find((one) => one.question === question.title.english);
  // Filtering the question's answers puts the chosen ones in the question's order, not the
  // reply's. Quantities are looked up by position later, so a reply has to list them in that same
  // order.
  const chosen = question.answers.filter(({ title }) => answered?.answers.includes(title.english));
  // The goTo number counts from one, so goTo 4 reads notice.questions[3]. It must point at an
  // existing question, or reading the id throws.
  const record = (answer: Answer) => ({
    id: answer.id,
    type: answer.type,
    title: answer.title[lang],
    next_item_id: answer.goTo === undefined ? null : notice.questions[answer.goTo - 1]!.id,
    is_end: yesNo(answer.ends),
    ...priceRecord(answer),
    selected: yesNo(chosen.includes(answer)),
    text: textOf(question, answer, chosen, answered),
    ...(question.type === 'FILE' && { file_list: filesUnder(world, answer, standing, origin) }),
  });
  return {
    id: question.id,
    title: question.title[lang],
    type: question.type,
    property: required || several ? { REQUIRED: yesNo(required), MULTI_ANS: yesNo(several) } : null,
    is_answer: yesNo(chosen.length),
    answer: Object.fromEntries(question.answers.map((answer) => [answer.id, record(answer)])),
  };
}

/**
 * Numbers leave as strings: 28.5 becomes "28.50". An answer that is no product gets "0.00" and
 * three times "0", so the fields are present either way.
 */
function priceRecord(answer: Answer) {
  const [least, usual, most] = answer.type === 'PRODUCT' ? quantityOf(answer) : [0, 0, 0];
  const price = (answer.price ?? 0).toFixed(2);
  return { price, default_qty: String(usual), min_qty: String(least), max_qty: String(most) };
}

/** A product's number, or the question's one text: it belongs to the last answer that takes one. */
function textOf({ type }: Question, answer: Answer, chosen: Answer[], answered: Answered | undefined) {
  if (answer.type === 'PRODUCT') {
    // The position counts chosen products alone. With Sweater and Trousers chosen and quantities
    // [1, 2], Trousers is at 1 and gives "2". A product that was not chosen is at -1, which finds
    // nothing and ends as null.
    const place = chosen.filter((one) => one.type === 'PRODUCT').indexOf(answer);
    return answered?.quantities?.[place]?.toString() ?? null;
  }
  // A QA question's single answer is of type NORMAL, so the question's type has to be tested as
  // well as the answer's.
  const last = chosen.findLast((one) => type === 'QA' || one.type === 'OTHER');
  return answer === last ? (answered?.text ?? null) : null;
}

/**
 * An upload without sentAt is listed at once, as the made-up ones are. For 'listed late', one sent
 * at 10,000 ms appears from 15,000 ms on; under any habit other than these two, an upload with a
 * sentAt stays hidden.
 */
function isListed({ habits, now }: World, { sentAt }: Upload): boolean {
  if (habits.answerPhotos === 'listed' || sentAt === undefined) return true;
  return habits.answerPhotos === 'listed late' && now().getTime() >= sentAt + 5_000;
}

const filesUnder = (world: World, answer: Answer, standing: Standing, origin: string) =>
  standing.uploads
    .filter((upload) => upload.answer === answer.id && isListed(world, upload))
    .map(({ id, name, size, path }) => ({ id, file: origin + path, file_name: name, file_size: size }));
