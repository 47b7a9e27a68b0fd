import { type ApiResponse, isUnanswered } from '../api';
import { fillIn } from '../lib/languages';
import { rnLog } from '../platform/log';
import { type AccountChange, type AppHandle, isStaff, noResponseText } from '../shell';
import { showMessage, showQuestion } from '../ui';
import { accountName } from './accountName';
import type { SignInRecord } from './calls';
import { login, loginPath } from './calls';
import { langPack } from './texts';

/** What the sign-in screen holds. */
export interface SignInForm {
  userName: string;
  userPassword: string;
  schoolCode: string;
}

/** Where a sign-in leads. */
export interface SignInCallbacks {
  enter(record: SignInRecord): void;
  register(record: SignInRecord): void;
}

/** The message for a sign-in that gave no token. */
function refusalText({ _langPack, state }: AppHandle, response: ApiResponse<SignInRecord>): string {
  const { apiException, apiResults } = _langPack[state.language];
  if (isUnanswered(response)) return noResponseText(apiException, response);
  const { code_21, code_106, code_x } = apiResults.login;
  return response.result === 106 ? code_106 : response.result === 21 ? code_21 : code_x;
}

/** Signs in with what was typed. A refusal is shown in an alert, and the form stays as it is. */
export async function requestSignIn(
  app: AppHandle,
  change: AccountChange,
  form: SignInForm,
  callbacks: SignInCallbacks,
): Promise<void> {
  const credentials = { username: accountName(form), password: form.userPassword.trim() };
  rnLog('loginUrl', change.client.host + loginPath);
  const response = await change.whileBusy(() => login(change.client, credentials), 'isLoading');
  if (change.isStale()) return;

  const record = response.ok ? response.data : undefined;
  if (record?.acc_passport) {
    app._previousPasswords(record.acc_passport, credentials.password);
    app._previousLogins(record);
  }
  if (!record?.access_token) {
    const { hint, iGotIt } = langPack[app.state.language];
    showMessage(hint, refusalText(app, response), iGotIt);
  } else if (record.is_first_login) {
    offerRegistration(app, record, callbacks);
  } else {
    callbacks.enter(record);
  }
}

/** Asks a new member to register an e-mail address first. Staff may put it off. */
function offerRegistration(app: AppHandle, record: SignInRecord, { enter, register }: SignInCallbacks): void {
  const texts = langPack[app.state.language];
  const message = isStaff(record) ? texts.firstLogin_msg_staff : texts.firstLogin_msg_student;
  const go = { text: texts.go, onPress: () => register(record) };
  const later = { text: texts.later, onPress: () => enter(record) };
  const cancel = { text: texts.cancel };
  const buttons = isStaff(record) ? [go, later, cancel] : [go, cancel];
  showQuestion({ title: texts.hint, message: fillIn(message, { name: record.name }), buttons });
}
