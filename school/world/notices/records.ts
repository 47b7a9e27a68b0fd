import type { World } from '..';
import type { Account } from '../accounts';
import type { Language } from '../words';
import { bodyOf } from './body';
import { categories } from './categories';
import { type Notice, standingOf, stateFor } from '.';
import type { Answer, Question } from './questions';
import type { Answered } from './seed';

const yesNo = (value: unknown) => (value ? 'Y' : 'N');

const attachmentsOf = ({ attachments }: Notice): string[] =>
  attachments === true ? ['timetable.pdf'] : attachments || [];

/** A row of the notice list. */
export function noticeSummary(world: World, notice: Notice, account: Account, lang: Language) {
  const { payment } = standingOf(notice, account);
  return {
    notice_id: notice.id,
    title: notice.title[lang],
    publish_date: notice.published,
    end_date: notice.ends ?? null,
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
export function noticeDetail(world: World, notice: Notice, account: Account, lang: Language, address: string) {
  const { reply } = standingOf(notice, account);
  const files = attachmentsOf(notice).map((name) => ({ file: `${address}/shelf/${name}`, file_name: name }));
  const items = notice.questions.map((question) => {
    const answered = reply.find((one) => one.question === question.title.english);
    return questionRecord(notice, question, answered, lang);
  });
  return {
    notice_id: notice.id,
    title: notice.title[lang],
    publish_date: notice.published,
    // A list says null where this record has a date of noughts.
    end_date: notice.ends ?? '0000-00-00',
    content: bodyOf(notice, lang, address),
    sign_result: stateFor(world, notice, account),
    vote_status: yesNo(items.length),
    // A reply comes with its questions under their ids, a blank form as a list.
    item: reply.length ? Object.fromEntries(items.map((item) => [item.id, item])) : items,
    attach_file_list: files,
    ...(files.length > 1 && { attach_file_name_list: files }),
    check_password: yesNo(notice.needsPassword),
    staff_no_reply: notice.staffNeedNotReply ? 'Y' : '',
    parents_reply_amend: yesNo(notice.replyCanChange),
    ...paymentRecord(notice, account, address),
  };
}

function paymentRecord(notice: Notice, account: Account, address: string) {
  if (!notice.fee) {
    const transaction = { is_online_payment: 'N', status: null, paymentUrl: '' };
    return { payment_expiry_date: null, is_select_payment: 'N', transaction };
  }
  const order = `${notice.id}-${account.id}`;
  return {
    payment_expiry_date: notice.payEnds ?? null,
    is_select_payment: yesNo(notice.paidBy === 'order'),
    transaction: {
      is_online_payment: 'Y',
      status: standingOf(notice, account).payment,
      paymentUrl: `${address}/payment/order?no=${order}`,
      fpsUrl: notice.paidBy === 'FPS app' ? `https://fps.example/pay?no=${order}` : '',
    },
  };
}

function questionRecord(notice: Notice, question: Question, answered: Answered | undefined, lang: Language) {
  const { required, several } = question;
  return {
    id: question.id,
    title: question.title[lang],
    type: question.type,
    property: required || several ? { REQUIRED: yesNo(required), MULTI_ANS: yesNo(several) } : null,
    is_answer: yesNo(answered?.answers.length),
    answer: Object.fromEntries(
      question.answers.map((answer) => [answer.id, answerRecord(notice, question, answer, answered, lang)]),
    ),
  };
}

function answerRecord(
  notice: Notice,
  { type }: Question,
  answer: Answer,
  answered: Answered | undefined,
  lang: Language,
) {
  const place = answered?.answers.indexOf(answer.title.english) ?? -1;
  const [least, usual, most] = answer.quantity ?? [1, 1, 10];
  const isProduct = answer.type === 'PRODUCT';
  const text = isProduct ? answered?.quantities?.[place]?.toString() : answered?.text;
  const takesText = isProduct || answer.type === 'OTHER' || type === 'QA';
  return {
    id: answer.id,
    type: answer.type,
    title: answer.title[lang],
    next_item_id: answer.goTo === undefined ? null : notice.questions[answer.goTo - 1]!.id,
    is_end: yesNo(answer.ends),
    price: answer.price?.toFixed(2) ?? '0.00',
    default_qty: String(isProduct ? usual : 0),
    min_qty: String(isProduct ? least : 0),
    max_qty: String(isProduct ? most : 0),
    selected: yesNo(place >= 0),
    text: place >= 0 && takesText ? (text ?? null) : null,
    ...(type === 'FILE' && { file_list: [] }),
  };
}
