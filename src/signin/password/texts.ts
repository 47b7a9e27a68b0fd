import { languagePack } from '../../lib/languages';

const resetTitle = { zh: '重設密碼', cn: '重设密码', english: 'Reset Password' };
const enterNewPassword = { zh: '新密碼 *', cn: '新密码 *', english: 'New Password *' };
const passwordTooShort = {
  zh: '密碼須包含最少6個字元。',
  cn: '密码须包含最少6个字符。',
  english: 'The Password should contain at least 6 characters.',
};

export const password1Pack = languagePack({
  mainTitle: resetTitle,
  subTitle: {
    zh: '請輸入註冊電郵或手機號碼',
    cn: '请输入注册电邮或手机号码',
    english: 'Please enter the Registered Email or Cell Phone Number',
  },
  notQualified: { zh: '」尚未註冊。', cn: '」尚未注册。', english: '" has not been registered.' },
});

export const password2Pack = languagePack({
  mainTitle: resetTitle,
  subTitle1: { zh: '請輸入驗證碼', cn: '请输入验证码', english: 'Please enter the Verification Code' },
  subTitle2: { zh: '請輸入新密碼', cn: '请输入新密码', english: 'Please enter the New Password' },
  enterNewPassword,
  passwordTooShort,
  pleaseUseNewPassword: {
    zh: '重設成功，請使用新密碼登入。',
    cn: '重设成功，请使用新密码登入。',
    english: 'Reset successfully. Please login with the new password.',
  },
});

export const password3Pack = languagePack({
  mainTitle: { zh: '更改密碼', cn: '更改密码', english: 'Change Password' },
  subTitle: {
    zh: '請輸入舊密碼及新密碼',
    cn: '请输入旧密码及新密码',
    english: 'Please enter the Old Password and New Password',
  },
  enterOldPassword: { zh: '舊密碼 *', cn: '旧密码 *', english: 'Old Password *' },
  enterNewPassword,
  passwordTooShort,
  cannotBeTheSame: {
    zh: '新密碼不能與舊密碼相同',
    cn: '新密码不能与旧密码相同',
    english: 'The old and new passwords cannot be the same',
  },
  pleaseUseNewPassword: {
    zh: '更改成功，請使用新密碼重新登入。',
    cn: '更改成功，请使用新密码重新登入。',
    english: 'Reset successfully. Please re-login with the new password.',
  },
});
