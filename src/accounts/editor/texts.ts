import { languagePack } from '../../lib/languages';

/** The texts of the password pages. */
export const editorPack = languagePack({
  // Header titles
  changePasswordTitle: { zh: '更改密碼', cn: '更改密码', english: 'Change Password' },
  forgotPassword1Title: { zh: '忘記密碼', cn: '忘记密码', english: 'Forgot Password' },
  forgotPassword2Title: { zh: '忘記密碼', cn: '忘记密码', english: 'Forgot Password' },

  // The line under the icon; two regions have none
  hkUser: { zh: '(香港學校用戶)', cn: '(香港学校用户)', english: '(Hong Kong School User)' },
  moUser: { zh: '(澳門學校用戶)', cn: '(澳门学校用户)', english: '(Macau School User)' },
  cnUser: { zh: '(內地學校用戶)', cn: '(内地学校用户)', english: '(Mainland School User)' },
  myUser: { zh: '(馬來西亞學校用戶)', cn: '(马来西亚学校用户)', english: '(Malaysia School User)' },

  // Above the fields
  newTitle: {
    changePassword: {
      title: { zh: '更改密碼', cn: '更改密码', english: 'Change Password' },
      subtitle: {
        zh: '請輸入舊密碼及設定新密碼\n(成功更改後需要重新登入)',
        cn: '请输入旧密码及设定新密码\n(成功更改後需要重新登入)',
        english:
          'Please enter your old password and set a new password\n(You need to log in again after successful change)',
      },
    },
    forgotPassword1: {
      title: { zh: '重設密碼', cn: '重设密码', english: 'Reset Password' },
      subtitle: {
        zh: '請輸入您的註冊電郵地址',
        cn: '请输入您的注册电邮地址',
        english: 'Please enter your registered email address',
      },
    },
    forgotPassword2: {
      title: { zh: '重設密碼', cn: '重设密码', english: 'Reset Password' },
      subtitle: {
        zh: '請輸入電郵中的驗証碼',
        cn: '请输入电邮中的验证码',
        english: 'Please enter the verification code in your email',
      },
    },
  },

  // Fields
  oldPassword: { zh: '舊密碼', cn: '旧密码', english: 'Old Password' },
  enterOldPassword: { zh: '請輸入舊密碼', cn: '请输入旧密码', english: 'Please enter old password' },
  newPassword: { zh: '新密碼', cn: '新密码', english: 'New Password' },
  enterNewPassword: { zh: '請輸入新密碼', cn: '请输入新密码', english: 'Please enter new password' },
  rxHints: {
    zh: '需包含英文大小寫及數字，字串長度不小於6及不大於30。',
    cn: '需包含英文大小写及数字，字串长度不小於6及不大於30。',
    english: 'Should contain string with small letter, capital letter and integer with 6-30 length.',
  },
  emailTel: { zh: '電郵/手機號碼', cn: '电邮/手机号码', english: 'Email/Mobile Number' },
  enterRegisteredEmailTel: {
    zh: '請輸入註冊電郵',
    cn: '请输入注册电邮',
    english: 'Please the registered Email Address',
  },
  vCode: { zh: '驗証碼', cn: '验证码', english: 'Verification Code' },
  enterVCode: { zh: '請輸入驗証碼', cn: '请输入验证码', english: 'Please enter Verification Code' },
  vCodeHints: {
    zh: '閣下必須完成驗証程序，帳號才能正式生效。驗証碼之生效時間為15分鐘，服務器發出驗証碼1分鐘後，才能按動「重發驗証碼」。',
    cn: '阁下必须完成验证程序，帐号才能正式生效。验证码之生效时间为15分钟，服务器发出验证码1分钟後，才能按动「重发验证码」。',
    english:
      "The account doesn't take effect until the Verification Process is completed. The verification code will be expired in 15 minutes. Should you want the server re-sending the code, please wait for 1 minute.",
  },

  // Buttons
  shortChangePassword: { zh: '更改密碼', cn: '更改密码', english: 'Change Password' },
  getVCode: { zh: '獲取驗証碼', cn: '获取验证码', english: 'Get Verification Code' },
  resendVCode: { zh: '重發驗証碼', cn: '重发验证码', english: 'Resend VCode' },
  done: { zh: '完成', cn: '完成', english: 'Done' },

  // Alerts
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我明白了', cn: '我明白了', english: 'I Got It' },
  retry: { zh: '重試', cn: '重试', english: 'Retry' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  timeout: {
    zh: '雲端接口訪問逾時，操作不成功。',
    cn: '云端接口访问逾时，操作不成功。',
    english: 'Timeout. Fail to get response from Tamsa Cloud.',
  },
  vCodeIsResent1: {
    zh: 'Tamsa雲端系統經已將驗試碼發送至',
    cn: 'Tamsa云端系统经已将验证码发送至',
    english: 'Tamsa Cloud has sent the verification code to the ',
  },
  email: { zh: '電郵地址', cn: '电邮地址', english: 'Email Address' },
  vCodeIsResent2: { zh: '。', cn: '。', english: '.' },
  resetPasswordSuccess: {
    zh: '重設密碼成功，請用剛才輸入之電郵/手機號碼，配合新密碼作登入。',
    cn: '重设密码成功，请用刚才输入之电邮/手机号码，配合新密码作登入。',
    english:
      'The password is reset successfully. Please use the password together with the email/mobile number to login.',
  },
});
