import type { Field } from '../api';
import { wait } from '../lib/wait';
import { rnLog } from '../platform/log';
import { ownerCheck } from '../platform/ownerCheck';
import { system } from '../platform/system';
import type { RootAccess, RootState } from '../shell';
import { confirmOwner, familyHost } from '../shell';
import { type PromptButton, showAlert, showPrompt } from '../ui';
import { signNotice } from './calls';
import { feeOf } from './fee';
import { fetchData } from './fetchNotice';
import type { PageAccess } from './pageState';
import type { NoticeDetail, NoticeOpenParams, NoticeQuestion } from './records';
import { answerFields } from './reply/replyForm';
import { signingPack } from './texts/signing';
import { toPayment } from './toPayment';

/** What is signed, as the page held it when the signing began. */
interface Signing {
  notice: NoticeDetail;
  noticeId: NoticeOpenParams['noticeId'];
  questions: readonly NoticeQuestion[];
}

const textsOf = (app: RootAccess) => signingPack[app.state.language];

/** Proves who signs, sends the reply, says how it went, and leads on to the payment of a fee. */
export async function sign(page: PageAccess): Promise<void> {
  const { app, opened, state } = page;
  const { dataSource: notice, contentData: questions } = state;
  if (!notice) return;
  await app.mergeAsync({ isRefreshing: true });
  const password = await authentication(app, notice, opened.laEnabled);
  // A page that was left meanwhile may have been another child's: nothing is signed in this one's name.
  if (password === null || page.closed) return app.merge({ isRefreshing: false });
  const form = setPostData({ notice, noticeId: opened.noticeId, questions }, app.state, password);
  await submitNotice(page, notice, form);
}

/** The password to send, empty where the phone's owner was recognised or nobody asks; null when there is no proof. */
async function authentication(app: RootAccess, notice: NoticeDetail, laEnabled: string): Promise<string | null> {
  if (laEnabled === 'YES' && (await ownerCheck.biometry().catch(() => null))) return ownerProof(app);
  if (notice.check_password === 'N') return '';
  if (notice.check_password === 'Y') return setPassword(app);
  // The school doesn't say what it wants: nothing is sent.
  return new Promise(() => undefined);
}

async function ownerProof(app: RootAccess): Promise<string | null> {
  const proof = await confirmOwner(app.state);
  if (proof === 'passed') return '';
  rnLog('errorCode', proof);
  const { signSafeguard, authenFail, touchIdError, iGotIt } = textsOf(app);
  const message = system.os === 'ios' ? authenFail : touchIdError[proof];
  showAlert({ title: signSafeguard, message, buttons: [{ text: iGotIt }] });
  return null;
}

/** Asks for the account's password until one was typed or the member gives up. */
async function setPassword(app: RootAccess): Promise<string | null> {
  for (;;) {
    const typed = await askForPassword(textsOf(app));
    if (typed !== '') return typed;
  }
}

const askForPassword = ({ passwordTitle, passwordMessage, confirm, cancel }: ReturnType<typeof textsOf>) =>
  new Promise<string | null>((resolve) => {
    const confirmed: PromptButton = { text: confirm, onPress: (typed) => resolve(typed.trim()) };
    const cancelled: PromptButton = { text: cancel, style: 'cancel', onPress: () => resolve(null) };
    const buttons = system.os === 'ios' ? [confirmed, cancelled] : [cancelled, confirmed];
    showPrompt({ title: passwordTitle, message: passwordMessage, secure: true, buttons });
  });

/** The form that signs the notice. Staff send no answers where none are asked of them. */
export function setPostData(
  { notice, noticeId, questions }: Signing,
  { asyncStorage, language }: Pick<RootState, 'asyncStorage' | 'language'>,
  password: string,
): Field[] {
  const family = asyncStorage.user_type?.toLowerCase() === 'student';
  const answers = notice.vote_status === 'Y' && (family || notice.staff_no_reply !== 'Y');
  return [
    ['accessToken', asyncStorage.access_token],
    ['checksum', ''],
    ['notice_id', noticeId],
    ['password', password],
    ['content', ''],
    ['is_pass_la', password ? 'N' : 'Y'],
    ['lang', language],
    ...(answers ? answerFields(questions) : []),
  ];
}

const uploadMissing = 113;

async function submitNotice(page: PageAccess, notice: NoticeDetail, form: Field[]): Promise<void> {
  const { app } = page;
  const editing = page.state.modifyMode;
  rnLog('PostParams', Object.fromEntries(form));
  const answer = await signNotice(familyHost(app.state), notice.vote_status === 'Y', form);

  const texts = textsOf(app);
  const tell = (message: string, onPress?: () => void) =>
    showAlert({ title: texts.message, message, buttons: [{ text: texts.iGotIt, ...(onPress && { onPress }) }] });
  if (!answer.ok) {
    await app.mergeAsync({ isRefreshing: false });
    if (answer.reason !== 'refused') return tell(editing ? texts.editError : texts.signError);
    if (answer.result === uploadMissing) return tell(texts.pleaseReupload);
    return tell(editing ? texts.editFail : texts.signFail);
  }

  if (feeOf(notice) !== 'none') {
    // The school opens the order for the payment meanwhile.
    await wait(1100);
    const signed = await fetchData(page);
    if (signed && feeOf(signed) === 'open' && !page.closed) return toPayment(signed, page.navigation);
  }
  await app.mergeAsync({ isRefreshing: false });
  tell(editing ? texts.editSuccess : texts.signSuccess, () => page._goBack(true));
}
