import type { Field } from '../api';
import type { LanguageCode } from '../lib/languages';
import { wait } from '../lib/wait';
import { rnLog } from '../platform/log';
import { ownerCheck } from '../platform/ownerCheck';
import { system } from '../platform/system';
import { checksum, confirmOwner, isParent, type Operation, ownerRefusal } from '../shell';
import { type PromptButton, showMessage, showPrompt } from '../ui';
import { signNotice } from './calls';
import { feeOf } from './fee';
import { _fetchData } from './fetchNotice';
import type { PageAccess } from './pageState';
import type { NoticeDetail, NoticeOpenParams, NoticeQuestion } from './records';
import { answerFields } from './reply/replyForm';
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
  const signing: Signing = { ...page.begin(), notice, noticeId: page.opened.noticeId, questions, editing };
  await page.whileBusy(async () => {
    const password = await authentication(page, signing);
    if (password !== null && !signing.isStale()) await submitNotice(page, signing, setPostData(signing, password));
  });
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

/** The outcome is shown even when the page has closed meanwhile, but never to another member. */
async function submitNotice(page: PageAccess, signing: Signing, form: Field[]): Promise<void> {
  const { client, notice, editing } = signing;
  rnLog('PostParams', Object.fromEntries(form));
  const response = await signNotice(client, notice.vote_status === 'Y', form);

  const texts = signingPack[page.language];
  const tell = (message: string, onPress?: () => void) => {
    if (client.isCurrent()) showMessage(texts.message, message, texts.iGotIt, onPress);
  };
  if (!response.ok) {
    if (response.reason !== 'refused') return tell(editing ? texts.editError : texts.signError);
    if (response.result === uploadMissing) return tell(texts.pleaseReupload);
    return tell(editing ? texts.editFail : texts.signFail);
  }

  if (feeOf(notice) !== 'none') {
    // The school opens the order for the payment meanwhile.
    await wait(1100);
    const signed = await _fetchData(page, signing);
    if (signed && feeOf(signed) === 'open') return toPayment(signed, page.navigation);
  }
  tell(editing ? texts.editSuccess : texts.signSuccess, () => page._goBack(true));
}
