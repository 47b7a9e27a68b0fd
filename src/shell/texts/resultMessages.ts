import { settings } from '../../platform/settings';
import type { TextTable, Translated } from '../../lib/languages';

/** Many messages end in the same sentence, which names the hotline and the support address. */
const help: Translated = {
  english: `For assistance, please contact our customer service officers at ${settings.hotline} or ${settings.supportEmail}.`,
  zh: `如需協助，請致電${settings.hotline}，或透過電郵${settings.supportEmail}與我們客戶服務主任聯絡。`,
  cn: `如需协助，请致电${settings.hotline}，或透过电邮${settings.supportEmail}与我们客户服务主任联络。`,
};

const withHelp = (text: Translated): Translated => ({
  zh: text.zh + help.zh,
  cn: text.cn + help.cn,
  english: text.english + help.english,
});

/** The same text for each of several result codes. */
const forResults = (results: number[], text: Translated): TextTable =>
  Object.fromEntries(results.map((result) => [`code_${result}`, text]));

const signInRefusals = {
  code_21: {
    zh: '登入失敗-沒有內聯網應用程式使用權限。',
    cn: '登入失败-没有内联网应用程式使用权限。',
    english: 'Login Failure - This account does not own the Intranet App permission.',
  },
  code_106: withHelp({
    zh: '登入失敗-帳號名稱或密碼不正確，或其他帳號問題。',
    cn: '登入失败-帐号名称或密码不正确，或其他帐号问题。',
    english: 'Login Failure - There is account or password error, or other account problems. ',
  }),
  code_x: withHelp({
    zh: '登入失敗-出現帳號問題。',
    cn: '登入失败-出现帐号问题。',
    english: 'Login Failure - There is an account problem. ',
  }),
};

/** The family interface's refusals and successes; readers choose the key themselves. */
export const apiResults = {
  login: signInRefusals,
  firstLogin: {
    code_1a: {
      zh: '登入成功-但已被其他電郵地址綁定',
      cn: '登入成功-但已被其他电邮地址绑定',
      english: 'Login Success - But this account was already binded by another email address.',
    },
    code_1b: {
      zh: '登入成功-但已被這個電郵地址綁定',
      cn: '登入成功-但已被这个电邮地址绑定',
      english: 'Login Success - This account was already binded by your existing email address.',
    },
    ...signInRefusals,
  },
  regMail: {
    code_205: {
      zh: '註冊失敗-輸入的電郵地址已被其他用戶登記。',
      cn: '注册失败-输入的电邮地址已被其他用户登记。',
      english: 'Registration Failure - The email address entered has been registered by another user.',
    },
    code_x: {
      zh: '註冊失敗-請嘗試利用其他電郵地址',
      cn: '注册失败-请尝试利用其他电邮地址',
      english: 'Registration Failure - Please try using another email address.',
    },
  },
  verifyMail: {
    code_1: { zh: '驗証成功', cn: '验証成功', english: 'Verification Success' },
    code_20: {
      zh: '驗証失敗-輸入的驗証碼不正確。',
      cn: '验証失败-输入的验証码不正确。',
      english: 'Verification Failure - The verification code entered is incorrect.',
    },
    code_21: {
      zh: '驗証失敗-登入令牌(ACCESS TOKEN)己無效，請重新登入及作電郵註冊。',
      cn: '验証失败-登入令牌(ACCESS TOKEN)己无效，请重新登入及作电邮注册。',
      english: 'Verification Failure - The ACCESS TOKEN is no longer valid, please re-login and re-register by email.',
    },
    code_x: {
      zh: '驗証失敗-原因不明，請重新登入及作電郵註冊。',
      cn: '验証失败-原因不明，请重新登入及作电邮注册。',
      english:
        'Verification Failure - There is an unknown issue with the Cloud-side Verificaton Procedure, please login again and register by email.',
    },
  },
  addMember: {
    code_106: {
      zh: '加入帳號失敗-新加帳號名稱或密碼不正確。',
      cn: '加入帐号失败-新加帐号名称或密码不正确。',
      english: 'Add Member Failure - There is account or password error.',
    },
    code_x: withHelp({
      zh: '加入帳號失敗-新加帳號出現問題。',
      cn: '加入帐号失败-新加帐号出现问题。',
      english: 'Add Member Failure - There is a problem with your new account. ',
    }),
  },
  updatePassword: {
    code_1: { zh: '更改密碼成功。', cn: '更改密码成功。', english: 'Change Password Success' },
    code_x: withHelp({ zh: '更改密碼失敗-', cn: '更改密码失败-', english: 'Change Password Failure - ' }),
  },
  sendReset: {
    code_0: {
      zh: '驗證碼發送失敗-沒有該電郵地址的註冊記錄。',
      cn: '验证码发送失败-没有该电邮地址的注册记录。',
      english: 'Send Verification Code Failure - There is no registration record for this email address.',
    },
    code_x: withHelp({ zh: '驗證碼發送失敗-', cn: '验证码发送失败-', english: 'Send Verification Code Failure - ' }),
  },
  resetPassword: {
    code_0: {
      zh: '重設密碼失敗-驗証碼不正確。',
      cn: '重设密码失败-验証码不正确。',
      english: 'Reset Password Failure - The verification code entered is incorrect.',
    },
    code_x: withHelp({ zh: '重設密碼失敗-', cn: '重设密码失败-', english: 'Reset Password Failure - ' }),
  },
};

/** The platform's user service: read with the answer's own result code. */
export const apiException = {
  user: {
    register: {
      code_1: {
        zh: '註冊成功-請查看驗証碼。',
        cn: '注册成功-请查看验证码。',
        english: 'Registration Success - Please check the verification code.',
      },
      ...forResults(
        [0, 2, 20, 21, 22, 23, 24, 106],
        withHelp({
          zh: '註冊失敗-可能是資料不齊全。',
          cn: '注册失败-可能是资料不齐全。',
          english: 'Registration Failure - There may be incomplete information. Please re-register again. ',
        }),
      ),
      code_206: {
        zh: '註冊失敗-電郵地址/手機號碼已於TAMSAPLUMO被註冊。',
        cn: '注册失败-电邮地址/手机号码已於TAMSAPLUMO被注册。',
        english: 'Registration Failure - The email address/mobile phone number has been registered with TAMSAPLUMO.',
      },
      code_207: {
        zh: '註冊失敗-電郵地址/手機號碼已於TAMSA FAMILY被註冊。',
        cn: '注册失败-电邮地址/手机号码已於TAMSA FAMILY被注册。',
        english: 'Registration Failure - The email address/mobile phone number has been registered with TAMSA FAMILY.',
      },
    },
    verify: {
      code_1: {
        zh: '驗證成功-可以前往加入子女帳號。',
        cn: '验证成功-可以前往加入子女帐号。',
        english: "Verification Success - You may add your child's account.",
      },
      code_0: {
        zh: '驗證失敗-驗證碼不正確。',
        cn: '验证失败-验证码不正确。',
        english: 'Verification Failure - The verification code entered is incorrect.',
      },
      ...forResults(
        [2, 20, 21, 22, 23, 24, 106],
        withHelp({
          zh: '驗證失敗-登入令牌(ACCESS TOKEN)己無效，請重新註冊。',
          cn: '验证失败-登入令牌(ACCESS TOKEN)己无效，请重新注册。',
          english: 'Verification Failure - The ACCESS TOKEN is no longer valid. Please re-register again. ',
        }),
      ),
      code_271: {
        zh: '驗證失敗-驗證碼不正確，並且錯誤次數太多，請用其他電郵地址/手機號碼重新註冊。',
        cn: '验证失败-验证码不正确，并且错误次数太多，请用其他电邮地址/手机号码重新注册。',
        english:
          'Verification Failure - The verification code entered is incorrect and there are too many attempts. Please re-register again with another email address/mobile phone number.',
      },
    },
    resend: {
      code_1: {
        zh: '驗證碼發送成功-請輸入最新驗証碼',
        cn: '验证码发送成功-请输入最新验证码',
        english: 'Send Verification Code Success - Please enter the latest verification code.',
      },
      code_0: withHelp({
        zh: '驗證碼發送失敗-可能是服務器繁忙中。',
        cn: '验证码发送失败-可能是服务器繁忙中。',
        english: 'Send Verification Code Failure - The server may be busy. ',
      }),
      ...forResults([2, 20, 21, 22, 23, 24, 106], {
        zh: '驗證碼發送失敗-登入令牌(ACCESS TOKEN)已無效，請重新註冊。',
        cn: '验证码发送失败-登入令牌(ACCESS TOKEN)已无效，请重新注册。',
        english: 'Send Verification Code Failure - The ACCESS TOKEN is no longer valid. Please re-register again.',
      }),
    },
    login: {
      code_1: {
        zh: '登入成功-帳號已加入到其他家庭群組。',
        cn: '登入成功-帐号已加入到其他家庭群组。',
        english: 'Login Success - The kid account has been added to another family group.',
      },
      ...forResults(
        [0, 2, 20, 21, 22, 23, 24, 106, 200, 203, 204],
        withHelp({
          zh: '登入失敗-帳戶或密碼錯誤，或其他帳號問題。',
          cn: '登入失败-帐户或密码错误，或其他帐号问题。',
          english: 'Login Failure - There is account or password error, or other account problems. ',
        }),
      ),
      code_206: {
        zh: '登入失敗-該帳號只曾於"TAMSA FAMILY APP"以電郵地址"%emailAddress%"作綁定，程式現在會引導你以這電郵作登入，並完成"ZOZIDAVORO VED"上的帳號添加。',
        cn: '登入失败-该帐号只曾於"TAMSA FAMILY APP"以电邮地址"%emailAddress%"作绑定，程式现在会引导你以这电邮作登入，并完成"ZOZIDAVORO VED"上的帐号添加。',
        english:
          'Login Failure - This account was only bound to the email address "%emailAddress%" in "TAMSA FAMILY APP", we will now guide you to login with this email and complete the account binding in "ZOZIDAVORO VED".',
      },
      code_210: {
        zh: '登入成功-但需要作首次登入註冊，現在會由導引助你完成註冊。',
        cn: '登入成功-但需要作首次登入注册，现在会由导引助你完成注册。',
        english:
          'Login Success - The First-time Login Setup has not been done, now you will be guided to complete the setup.',
      },
    },
    get: {
      code_1: { zh: '獲取帳號資料成功', cn: '获取帐号资料成功', english: 'Obtain Account Information Success' },
      ...forResults([0, 2, 20, 21, 22, 23, 24, 106], {
        zh: '獲取帳號資料失敗-可能是登入令牌(ACCESS TOKEN)已無效。',
        cn: '获取帐号资料失败-可能是登入令牌(ACCESS TOKEN)已无效。',
        english: 'Obtain Account Information Failure - The ACCESS TOKEN is probably no longer valid.',
      }),
    },
    addMember: {
      code_1: { zh: '加入帳號成功', cn: '加入帐号成功', english: 'Add Account Success' },
      ...forResults(
        [0, 2, 106],
        withHelp({
          zh: '加入帳號失敗-可能是資料不齊全。',
          cn: '加入帐号失败-可能是资料不齐全。',
          english: 'Add Account Failure - There may be incomplete information. ',
        }),
      ),
      ...forResults([20, 21, 22, 23, 24, 211], {
        zh: '加入帳號失敗-登入令牌(ACCESS TOKEN)已無效。',
        cn: '加入帐号失败-登入令牌(ACCESS TOKEN)已无效。',
        english: 'Add Account Failure - The ACCESS TOKEN is no longer valid.',
      }),
    },
    swap: {
      code_1: { zh: '帳號切換成功', cn: '帐号切换成功', english: 'Swap Account Success' },
      ...forResults(
        [0, 2, 106],
        withHelp({
          zh: '帳號切換失敗-可能是目標帳號經已無效。',
          cn: '帐号切换失败-可能是目标帐号经已无效。',
          english: 'Swap Account Failure - The target account may be no longer valid. ',
        }),
      ),
      ...forResults([20, 21, 22, 23, 24], {
        zh: '帳號切換失敗-當前帳號登入令牌(ACCESS TOKEN)已無效。',
        cn: '帐号切换失败-当前帐号登入令牌(ACCESS TOKEN)已无效。',
        english: "Swap Account Failure - The current account's ACCESS TOKEN is no longer valid.",
      }),
    },
    sendReset: {
      code_1: { zh: '驗證碼發送成功', cn: '验证码发送成功', english: 'Send Verification Code Success' },
      code_0: {
        zh: '驗證碼發送失敗-沒有該電郵地址的註冊記錄。',
        cn: '验证码发送失败-没有该电邮地址的注册记录。',
        english: 'Send Verification Code Failure - There is no registration record for this email address.',
      },
      ...forResults(
        [2, 20, 21, 22, 23, 24, 106],
        withHelp({
          zh: '驗證碼發送失敗-如需協助，',
          cn: '验证码发送失败-如需协助，',
          english: 'Send Verification Code Failure - ',
        }),
      ),
    },
    resetPassword: {
      code_1: { zh: '重設密碼成功', cn: '重设密码成功', english: 'Reset Password Success' },
      code_0: {
        zh: '重設密碼失敗-驗証碼不正確。',
        cn: '重设密码失败-验证码不正确。',
        english: 'Reset Password Failure - The verification code entered is incorrect.',
      },
      ...forResults(
        [2, 20, 21, 22, 23, 24, 106],
        withHelp({ zh: '重設密碼失敗-', cn: '重设密码失败-', english: 'Reset Password Failure - ' }),
      ),
      code_208: {
        zh: '重設密碼失敗-新舊密碼相同。',
        cn: '重设密码失败-新旧密码相同。',
        english: 'Reset Password Failure - The old and new password are the same.',
      },
    },
    updatePassword: {
      code_1: { zh: '更改密碼成功', cn: '更改密码成功', english: 'Changed Password Success' },
      code_0: {
        zh: '更改密碼失敗-舊密碼不正確。',
        cn: '更改密码失败-旧密码不正确。',
        english: 'Changed Password Failure - The old password entered is incorrect.',
      },
      ...forResults(
        [2, 106],
        withHelp({ zh: '更改密碼失敗-', cn: '更改密码失败-', english: 'Changed Password Failure - ' }),
      ),
      ...forResults([20, 21, 22, 23, 24], {
        zh: '更改密碼失敗-登入令牌(ACCESS TOKEN)已無效。',
        cn: '更改密码失败-登入令牌(ACCESS TOKEN)已无效。',
        english: 'Changed Password Failure - The ACCESS TOKEN is no longer valid.',
      }),
      code_208: {
        zh: '更改密碼失敗-新舊密碼相同。',
        cn: '更改密码失败-新旧密码相同。',
        english: 'Changed Password Failure - The old and new password are the same.',
      },
    },
  },
  noNetwork: {
    zh: '請檢查網絡連線，之後再嘗試',
    cn: '请检查网络连线，之後再尝试',
    english: 'Please check the network connection and try again later.',
  },
  timeout: {
    zh: '服務器回應逾時，請重試',
    cn: '服务器回应逾时，请重试',
    english: 'Server response timeout. Please try again.',
  },
};
