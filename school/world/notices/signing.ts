/*
 * Checks a signed notice and then records it. A form that contradicts itself or the notice throws
 * a Misunderstanding, while a case such as a passed deadline or a wrong password returns a refusal
 * with its code. The standing, the payment and the list of replies are written after the last
 * check, so a refused signature leaves no reply behind.
 */
import { type AskedBy, type ApiResult, Misunderstanding, refusal, success } from '../../core/call';
import { book } from '../habits';
import type { Member } from '../members';
import { passwordOf } from '../passwords';
import { type Notice, standingOf, stateFor } from '.';
import { readAnswers } from './replyForm';

const wrongPassword = 106;
/** A chosen answer has no file: its upload never arrived. */
const fileMissing = 113;
const tooLate = 121;
const signedAlready = 122;

/** Takes a signature, with the answers that came along. */
export function sign(notice: Notice, asked: AskedBy<Member>): ApiResult {
  const { field, fields, world, session } = asked;
  const { account } = session.holder;
  const standing = standingOf(notice, account);
  const withPassword = field('is_pass_la') === 'N';
  checkProof(notice, field);

  // The answers are told by position: the first seven fields belong to the form itself, and
  // whatever follows is read as answers.
  const answerFields = fields.slice(7);
  const isExempt = account.kind !== 'STUDENT' && notice.staffNeedNotReply;
  if (isExempt && answerFields.length > 0) throw new Misunderstanding('staff need not reply to this notice, and did');
  const answers = readAnswers(answerFields, notice);

  const state = stateFor(world, notice, account);
  if (state === 'unread') throw new Misunderstanding('a notice was signed that has never been opened');
  if (state === 'expiry') return refusal(tooLate);
  // A second signature passes only if the reply may change and the fee has not been paid.
  if (state === 'signed' && (!notice.replyCanChange || standing.payment === 'SUCCESS')) return refusal(signedAlready);
  // Comes after the state checks, so a late signature gets tooLate even with a wrong password.
  if (withPassword && field('password') !== passwordOf(world, account)) return refusal(wrongPassword);

  for (const answered of answers) {
    const question = notice.questions.find(({ title }) => title.english === answered.question)!;
    if (question.type !== 'FILE' || answered.answers.length === 0) continue;
    // An upload belongs to a question through the id of one of its answers.
    const files = standing.uploads.filter((file) => question.answers.some(({ id }) => id === file.answer));
    if (files.length === 0) return refusal(fileMissing);
    answered.files = files.map(({ name }) => name);
  }

  standing.state = 'signed';
  standing.uploads.forEach((file) => delete file.sentAt);
  standing.reply = answers;
  // Signing again keeps the payment status that is there; 'NEW' is set only where there was none.
  if (notice.fee) book(world, () => (standing.payment ||= 'NEW'));
  // A changed reply adds another entry here, while standing.reply holds just the latest.
  world.replies.push({ notice: notice.title.english, member: account.login, withPassword, answers });
  return success();
}

/** What the form says about the signer's proof must go together. */
function checkProof(notice: Notice, field: (name: string) => string) {
  const typed = field('password') !== '';
  if (field('is_pass_la') !== (typed ? 'N' : 'Y')) {
    throw new Misunderstanding(`is_pass_la is "${field('is_pass_la')}" ${typed ? 'with' : 'without'} a password`);
  }
  if (typed && !notice.needsPassword) throw new Misunderstanding('a password came that the notice never asked for');
  if (field('content') !== '') throw new Misunderstanding('content is not empty');
}
