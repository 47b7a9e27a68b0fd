import { minutesAndSeconds } from '../../lib/dates';
import { codeLength, isEmailAddress } from '../../lib/emailRule';
import type { LanguageCode } from '../../lib/languages';
import { editorPack } from './texts';

/** The pages, from left to right. */
export const viewNames = ['changePassword', 'forgotPassword1', 'forgotPassword2'] as const;
export type ViewName = (typeof viewNames)[number];

export interface InputField {
  type: 'textinput';
  secureTextEntry: boolean;
  keyboardType: 'default' | 'email-address' | 'number-pad';
  header: string;
  placeholder: string;
  hints: string;
  /** As typed, spaces included. */
  value: string;
}

export interface ButtonField {
  type: 'button';
  /** The label. */
  value: string;
  color: string;
  borderColor: string;
  enabled: boolean;
}

export type AccountFormField = InputField | ButtonField;

/** The three forms, each with its fields in the order in which they are shown. */
export function buildForms(language: LanguageCode, themeColor: string) {
  const texts = editorPack[language];
  const input = (header: string, placeholder: string, more: Partial<InputField>): InputField => ({
    type: 'textinput',
    secureTextEntry: false,
    keyboardType: 'default',
    header,
    placeholder,
    hints: '',
    value: '',
    ...more,
  });
  const button = (value: string, more?: Partial<ButtonField>): ButtonField => ({
    type: 'button',
    value,
    color: themeColor,
    borderColor: themeColor,
    enabled: false,
    ...more,
  });
  const password = input(texts.newPassword, texts.enterNewPassword, { secureTextEntry: true, hints: texts.rxHints });
  return {
    changePassword: {
      old_password: input(texts.oldPassword, texts.enterOldPassword, { secureTextEntry: true }),
      password,
      submit: button(texts.shortChangePassword),
    },
    forgotPassword1: {
      emailTel: input(texts.emailTel, texts.enterRegisteredEmailTel, { keyboardType: 'email-address' }),
      submit: button(texts.getVCode),
    },
    forgotPassword2: {
      vcode: input(texts.vCode, texts.enterVCode, { keyboardType: 'number-pad', hints: texts.vCodeHints }),
      password,
      resendVCode: button(texts.resendVCode, { color: '#FFFFFF', enabled: true }),
      submit: button(texts.done),
    },
  };
}

export type FormData = ReturnType<typeof buildForms>;

const trimmed = ({ value }: InputField) => value.trim();
const isLongEnough = (password: InputField) => trimmed(password).length >= 6;

/** What enables each form's `submit`. The hint about capitals and digits is advice only. */
const isComplete: Record<ViewName, (forms: FormData) => boolean> = {
  changePassword: ({ changePassword: { old_password: old, password } }) =>
    trimmed(old) !== '' && isLongEnough(password) && trimmed(password) !== trimmed(old),
  forgotPassword1: ({ forgotPassword1: { emailTel } }) => isEmailAddress(trimmed(emailTel)),
  forgotPassword2: ({ forgotPassword2: { vcode, password } }) =>
    trimmed(vcode).length === codeLength && isLongEnough(password),
};

function withField(forms: FormData, view: ViewName, name: string, change: Partial<AccountFormField>): FormData {
  const fields: Record<string, AccountFormField> = forms[view];
  return { ...forms, [view]: { ...fields, [name]: { ...fields[name], ...change } } };
}

/** The forms after a text was typed into one of their fields. */
export function withText(forms: FormData, view: ViewName, name: string, value: string): FormData {
  const typed = withField(forms, view, name, { value });
  return withField(typed, view, 'submit', { enabled: isComplete[view](typed) });
}

/** The seconds for which a code is valid. */
export const codeLifetime = 900;

/** After the first minute, and while no countdown runs. */
export const canResend = (secondsLeft: number): boolean => secondsLeft < codeLifetime - 60;

export const countdownText = (seconds: number): string => `(${minutesAndSeconds(seconds)})`;
