import { deadlineLine } from './deadline';
import { initialPage } from './pageState';
import { setText } from './reply/setText';
import { questionsOf, testNotice } from './reply/testNotice';
import { type FooterButton, footerButton, mayEdit, toggleEdit } from './standing';

type Sent = Record<string, unknown>;

const notice = (changes: Sent = {}) => testNotice([], { end_date: '2026-01-14', ...changes });
const fee = (status: string | null) => ({ is_online_payment: 'Y', status });
const signed = { sign_result: 'signed' } as const;
const lateEvening = new Date('2026-01-14T23:59:59');

test.each([
  ['2026-01-14', 'Deadline:14/01/2026(Last Day)', '期限：2026年1月14日(最後今天)'],
  ['2026-01-15', 'Deadline:15/01/2026(2 Days Left)', '期限：2026年1月15日(尚餘2天)'],
  ['2026-01-13', 'Deadline:13/01/2026(Expired for 1 Day)', '期限：2026年1月13日(已過期1天)'],
  ['2025-12-31', 'Deadline:31/12/2025(Expired for 14 Days)', '期限：2025年12月31日(已過期14天)'],
  ['0000-00-00', undefined, undefined],
  ['', undefined, undefined],
  [null, undefined, undefined],
])('a deadline on %s', (end_date, english, zh) => {
  expect(deadlineLine(notice({ end_date }), lateEvening, 'english')?.join('')).toBe(english);
  expect(deadlineLine(notice({ end_date }), lateEvening, 'zh')?.join('')).toBe(zh);
});

test('once it is signed, a notice has a deadline only while its fee is open: that of the payment', () => {
  const line = (transaction?: Sent) =>
    deadlineLine(notice({ ...signed, payment_expiry_date: '2026-01-16', transaction }), lateEvening, 'english')?.join(
      '',
    );
  expect(line()).toBeUndefined();
  expect(line(fee('SUCCESS'))).toBeUndefined();
  expect(line(fee('NEW'))).toBe('Deadline:16/01/2026(3 Days Left)');
});

const page = { preview: false, editing: false, today: '2026-01-14' };
const editing = { ...page, editing: true };

test.each<[FooterButton | undefined, Sent, typeof page]>([
  ['signNow', {}, page],
  ['signNow', { sign_result: 'expiry' }, { ...page, preview: true }],
  [undefined, { sign_result: 'unread' }, page],
  ['expired', { sign_result: 'expiry' }, page],
  ['signed', signed, page],
  ['done', signed, editing],
  ['payNow', { ...signed, transaction: fee('NEW'), payment_expiry_date: '2026-01-14' }, page],
  ['payNow', { ...signed, transaction: fee('NEW'), payment_expiry_date: '' }, page],
  ['cannotPay', { ...signed, transaction: fee('NEW'), payment_expiry_date: '2026-01-13' }, page],
  ['done', { ...signed, transaction: fee('NEW') }, editing],
  ['paid', { ...signed, transaction: fee('SUCCESS') }, editing],
  ['signed', { ...signed, transaction: fee('CANCEL') }, page],
  ['signed', { ...signed, transaction: fee(null) }, page],
  [undefined, { ...signed, transaction: fee('REFUND') }, page],
])('the button says %s', (button, changes, shown) => expect(footerButton(notice(changes), shown)).toBe(button));

test.each<[boolean, Sent, boolean]>([
  [true, {}, false],
  [true, {}, true],
  [false, { staff_no_reply: 'Y' }, true],
  [true, { staff_no_reply: 'Y' }, false],
  [false, { end_date: '2026-01-13' }, false],
  [false, { end_date: null }, false],
  [false, { parents_reply_amend: 'N' }, false],
  [false, { sign_result: 'unsign' }, false],
  [false, { transaction: fee('SUCCESS') }, false],
])('a reply may be changed: %s with %j (staff: %s)', (may, changes, staff) => {
  const reply = notice({ ...signed, parents_reply_amend: 'Y', ...changes });
  expect(mayEdit(reply, { staff, today: '2026-01-14' })).toBe(may);
});

test('a change that is given up in mid-word leaves the signed reply, and nobody typing', () => {
  const place = { question: 1, answer: '00000011' };
  const signedReply = { ...initialPage, contentData: questionsOf([{ type: 'QA' }]) };
  const editing = { ...signedReply, ...toggleEdit(signedReply) };
  const typing = { ...editing, ...setText(editing.contentData, place, 'Nurs'), activeTextInput: place };
  expect({ ...typing, ...toggleEdit(typing) }).toMatchObject({
    contentData: signedReply.contentData,
    modifyMode: false,
    activeTextInput: null,
  });
});
