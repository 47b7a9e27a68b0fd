import type { ApiResponse } from '../api';
import { fillIn } from '../lib/languages';
import { rnLog } from '../platform/log';
import type { AppHandle } from '../shell';
import { accountFields, familyHost, isStaff } from '../shell';
import { accountName } from './accountName';
import type { SignInRecord } from './calls';
import { isFirstLogin, login } from './calls';
import { langPack } from './texts';

/** What the sign-in screen holds. */
export interface SignInForm {
  userName: string;
  userPassword: string;
  schoolCode: string;
}

/** Where a sign-in leads. */
export interface SignInRoads {
  enter(record: SignInRecord): void;
  register(record: SignInRecord): void;
  /** Another sign-in has begun since, or the screen has closed. */
  isOver(): boolean;
}

/** The message for a sign-in that gave no token. */
export function refusalOf(answer: ApiResponse<SignInRecord>): 'code_21' | 'code_106' | 'code_x' {
  if (answer.ok) return 'code_x';
  if (answer.reason !== 'refused' || answer.result === 106) return 'code_106';
  return answer.result === 21 ? 'code_21' : 'code_x';
}

/** Signs in with what was typed. A refusal is said in an alert and leaves the form as it is. */
export async function requestSignIn(app: AppHandle, form: SignInForm, roads: SignInRoads): Promise<void> {
  const username = accountName(form);
  const password = form.userPassword.trim();
  const host = familyHost(app.state);
  rnLog('loginUrl', `${host}/api/app/user/login`);
  await app.mergeAsync({ isLoading: true });
  const answer = await login(host, { username, password }, accountFields(app.state));
  await app.mergeAsync({ isLoading: false });
  if (roads.isOver()) return;

  const record = answer.ok ? answer.data : undefined;
  if (record) {
    app._previousPasswords(record.acc_passport, password);
    app._previousLogins(record);
  }
  if (!record?.access_token) {
    const { language } = app.state;
    const { hint, iGotIt } = langPack[language];
    app._alert(hint, app._langPack[language].apiResults.login[refusalOf(answer)], [{ text: iGotIt }]);
  } else if (isFirstLogin(record)) {
    offerRegistration(app, record, roads);
  } else {
    roads.enter(record);
  }
}

/** Asks a new member to register an e-mail address first. Staff may put it off. */
function offerRegistration(app: AppHandle, record: SignInRecord, { enter, register }: SignInRoads): void {
  const texts = langPack[app.state.language];
  const message = isStaff(record) ? texts.firstLogin_msg_staff : texts.firstLogin_msg_student;
  const go = { text: texts.go, onPress: () => register(record) };
  const later = { text: texts.later, onPress: () => enter(record) };
  const cancel = { text: texts.cancel };
  app._alert(texts.hint, fillIn(message, { name: record.name }), isStaff(record) ? [go, later, cancel] : [go, cancel]);
}
