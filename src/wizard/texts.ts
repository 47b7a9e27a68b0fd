import { type LanguageCode, languagePack } from '../lib/languages';
import { type CodeRecipient, typeOfEmailPhone } from './emailPhone';

const enterTheCode = {
  zh: '），並輸入驗證碼。',
  cn: '），并输入验证码。',
  english: ') and enter the code for verification.',
};

/** What the steps of all wizards say alike. */
export const wizardPack = languagePack({
  continue: { zh: '繼續', cn: '继续', english: 'Continue' },
  back: { zh: '返回', cn: '返回', english: 'Back' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我明白了', cn: '我明白了', english: 'I Got It' },
  emailPhone: {
    zh: '電郵地址／手機號碼 *',
    cn: '电邮地址／手机号码 *',
    english: 'Email Address / Mobile Phone Number *',
  },
  email: { zh: '電郵地址「', cn: '电邮地址「', english: 'The email address "' },
  phoneNumber: { zh: '手機號碼「', cn: '手机号码「', english: 'The phone number "' },
  invalidEmail: { zh: '電郵地址無效', cn: '电邮地址无效', english: 'Invalid Email Address' },
  invalidPhone: { zh: '手機號碼無效，請只輸入數字', cn: '手机号码无效，请只输入数字', english: 'Invalid Phone Number' },
  vcode: { zh: '驗證碼', cn: '验证码', english: 'Verification Code' },
  pleaseCheckEmail1: { zh: '請查看電郵（', cn: '请查看电邮（', english: 'Please check the email of (' },
  pleaseCheckEmail2: enterTheCode,
  pleaseCheckSMS1: { zh: '請查看短訊（', cn: '请查看短信（', english: 'Please check the SMS of (' },
  pleaseCheckSMS2: enterTheCode,
  resendVcode: { zh: '重發驗證碼', cn: '重发验证码', english: 'Resend Verification Code' },
  second: { zh: '秒', cn: '秒', english: 'seconds' },
});

/** Says where to look for the code. */
export function codeInstruction(language: LanguageCode, { emailPhone, theType }: CodeRecipient): string {
  const texts = wizardPack[language];
  return theType === 'email'
    ? texts.pleaseCheckEmail1 + emailPhone + texts.pleaseCheckEmail2
    : texts.pleaseCheckSMS1 + emailPhone + texts.pleaseCheckSMS2;
}

/** The start of a sentence about an address or a number; the rest of it closes the quotation. */
export function aboutEmailPhone(language: LanguageCode, emailPhone: string): string {
  return wizardPack[language][typeOfEmailPhone(emailPhone) === 'email' ? 'email' : 'phoneNumber'] + emailPhone;
}
