import { type Failed, type Field, isLost, type Refused } from '../api';
import type { LanguageCode } from '../lib/languages';
import { wait } from '../lib/wait';
import { rnLog } from '../platform/log';
import { ownerCheck } from '../platform/ownerCheck';
import { system } from '../platform/system';
import {
  checksum,
  confirmOwner,
  isParent,
  isStaff,
  type Operation,
  ownerRefusal,
  refreshScreens,
  tellFailure,
  unknownOutcomeText,
} from '../shell';
import { type PromptButton, showMessage, showPrompt } from '../ui';
import { signNotice } from './calls';
import { feeOf } from './fee';
import { _fetchData, keptReply, loadNotice, unsentReplies } from './fetchNotice';
import type { PageAccess } from './pageState';
import { lateTitle } from './prompts';
import type { NoticeDetail, NoticeOpenParams, NoticeQuestion } from './records';
import { answerFields, isSameReply } from './reply/replyForm';
import { signingPack } from './texts/signing';
import { toPayment } from './toPayment';

/** What is signed, and by whom, as it was when the signing began. */
interface Signing extends Operation {
  notice: NoticeDetail;
  noticeId: NoticeOpenParams['noticeId'];
  questions: readonly NoticeQuestion[];
  editing: boolean;
}

/** Proves who signs, sends the reply, says how it went, and goes on to the payment of a fee. */
export async function sign(page: PageAccess): Promise<void> {
  const { dataSource: notice, contentData: questions, modifyMode: editing } = page.state;
  if (!notice) return;
  // A reload that has begun before knows nothing of the signature.
  page.begin('reload');
  const signing: Signing = { ...page.begin(), notice, noticeId: page.opened.noticeId, questions, editing };
  await page.whileBusy(async () => {
    const password = await authentication(page, signing);
    if (password !== null && !signing.isStale()) await submitNotice(page, signing, setPostData(signing, password));
    else keepReply(page, signing);
  });
}

/** For the notice's next visit: nobody was asked whether it may go. */
function keepReply(page: PageAccess, { client, noticeId }: Signing): void {
  if (page.closed) unsentReplies.keep(client, noticeId, page.state);
}

/** The password to send, empty where the phone's owner was recognised or nobody asks; null when there is no proof. */
async function authentication(page: PageAccess, signing: Signing): Promise<string | null> {
  const safeguarded = page.opened.laEnabled === 'YES' && (await ownerCheck.biometry().catch(() => null));
  if (signing.isStale()) return null;
  if (safeguarded) return ownerProof(page, signing);
  if (signing.notice.check_password === 'N') return '';
  if (signing.notice.check_password === 'Y') return setPassword(page.language);
  // The school doesn't say what it wants, so nothing is sent.
  const { message, signError, editError, iGotIt } = signingPack[page.language];
  showMessage(message, signing.editing ? editError : signError, iGotIt);
  return null;
}

async function ownerProof(page: PageAccess, { isStale }: Signing): Promise<string | null> {
  const proof = await confirmOwner(page.app.state);
  if (proof === 'passed') return '';
  rnLog('errorCode', proof);
  const { signSafeguard, iGotIt } = signingPack[page.language];
  if (!isStale()) showMessage(signSafeguard, ownerRefusal(page.language, proof), iGotIt);
  return null;
}

/** Asks for the account's password until one was typed or the member gives up. */
async function setPassword(language: LanguageCode): Promise<string | null> {
  for (;;) {
    const typed = await askForPassword(language);
    if (typed !== '') return typed;
  }
}

const askForPassword = (language: LanguageCode) =>
  new Promise<string | null>((resolve) => {
    const { passwordTitle, passwordMessage, confirm, cancel } = signingPack[language];
    const confirmed: PromptButton = { text: confirm, onPress: (typed) => resolve(typed.trim()) };
    const cancelled: PromptButton = { text: cancel, style: 'cancel', onPress: () => resolve(null) };
    const buttons = system.os === 'ios' ? [confirmed, cancelled] : [cancelled, confirmed];
    showPrompt({ title: passwordTitle, message: passwordMessage, secure: true, buttons });
  });

/** The form that signs the notice. Staff send no answers where none are asked of them. */
function setPostData({ client, notice, noticeId, questions }: Signing, password: string): Field[] {
  const answers = notice.vote_status === 'Y' && (isParent(client.member) || notice.staff_no_reply === 'N');
  return [
    ['accessToken', client.token],
    checksum,
    ['notice_id', noticeId],
    ['password', password],
    ['content', ''],
    ['is_pass_la', password ? 'N' : 'Y'],
    ['lang', client.language],
    ...(answers ? answerFields(questions) : []),
  ];
}

const uploadMissing = 113;

/**
 * The outcome is shown even when the page has closed meanwhile, under the notice's title, since another may be open by
 * then. To another member only one that is no success is shown.
 */
async function submitNotice(page: PageAccess, signing: Signing, form: Field[]): Promise<void> {
  const { client, notice, editing } = signing;
  rnLog('PostParams', Object.fromEntries(form));
  const response = await signNotice(client, notice.vote_status === 'Y', form);
  // The school opens the order for the payment meanwhile.
  if (feeOf(notice) !== 'none' && (response.ok || isLost(response))) await wait(1100);

  // An earlier reply that could not be sent is out of date.
  unsentReplies.take(client, signing.noticeId);
  let signed: NoticeDetail | null = null;
  if (!response.ok) {
    signed = await findSignature(page, signing, response);
    if (!signed) {
      keepReply(page, signing);
      return tellFailure(client, failureText(signing, response), lateTitle(page));
    }
  } else if (feeOf(notice) !== 'none') {
    // Only the notice leads on to the payment.
    signed = (await _fetchData(page, signing)) ?? (await wait(1000).then(() => _fetchData(page, signing)));
  }
  if (client.isCurrent()) page.app.state.references.NewNoticeList?._noteSigned(signing.noticeId);
  if (signed && feeOf(signed) === 'open' && !signing.isStale())
    return toPayment(signed, page.navigation, client.member.id);
  if (!client.isCurrent()) return;
  // The same notice may be open again.
  if (page.closed) refreshScreens();
  const { message, editSuccess, signSuccess, iGotIt } = signingPack[page.language];
  showMessage(lateTitle(page) ?? message, editing ? editSuccess : signSuccess, iGotIt, () => page._goBack(true));
}

/**
 * The notice as the school has it, when that holds the signature all the same: the response was lost, or that of an earlier
 * attempt was, for which the school refuses another. The page also shows why any further attempt would fail: somebody else
 * has signed, the last day has passed, or the questions are others by now.
 */
async function findSignature(
  page: PageAccess,
  signing: Signing,
  failure: Refused | Failed,
): Promise<NoticeDetail | null> {
  const { client, questions, isStale } = signing;
  const isRefused = failure.reason === 'refused' && failure.result !== uploadMissing;
  if (!isLost(failure) && !isRefused) return null;
  const loaded = await loadNotice(client, page.opened);
  const { dataSource: notice, contentData } = loaded;
  if (!notice) return null;
  const staff = isStaff(client.member);
  const isSigned = notice.sign_result === 'signed' && isSameReply(questions, contentData);
  if (!isStale()) page.change((state) => ({ ...loaded, ...keptReply(state, notice, contentData, staff) }));
  return isSigned ? notice : null;
}

function failureText({ client, editing }: Signing, failure: Refused | Failed): string {
  if (isLost(failure)) return unknownOutcomeText(client);
  const texts = signingPack[client.language];
  if (failure.reason !== 'refused') return editing ? texts.editError : texts.signError;
  if (failure.result === uploadMissing) return texts.pleaseReupload;
  return editing ? texts.editFail : texts.signFail;
}
