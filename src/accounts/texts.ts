import { languagePack } from '../lib/languages';

export const langPack = languagePack({
  title: { english: '', zh: '帳戶設置', cn: '帐户设置' },
  changePW: { english: 'CHANGE PASSWORD', zh: '更改密碼', cn: '更改密码' },
  message: { english: 'Message', zh: '訊息', cn: '訊息' },
  iGotIt: { english: 'I Got It', zh: '我明白了', cn: '我明白了' },
  switchFailed: { english: 'Fail to switch user', zh: '切換帳戶失敗', cn: '切换帐户失败' },
  yes: { english: 'Yes', zh: '是', cn: '是' },
  no: { english: 'No', zh: '否', cn: '否' },
  registerNow: { english: 'Register Now', zh: '現在註冊', cn: '现在注册' },
  registerLater: { english: 'Maybe Later', zh: '稍後再說', cn: '稍後再说' },
  mustHaveEmail: {
    english: 'Your account is not yet bound by email. Please bind it with your email address.',
    zh: '您的帳號未有電郵綁定，請先以電郵地址作綁定。',
    cn: '您的帐号未有电邮绑定，请先以电邮地址作绑定。',
  },
  needToRelogin: {
    english: 'You need to log in again after successfully changing the password. Do you want to continue?',
    zh: '成功更改密碼後需要重新登入，是否繼續？',
    cn: '成功更改密码後需要重新登入，是否继续？',
  },
  addMemberReminder: {
    english:
      '"Account Linking" is a convenient feature designed for users with multiple Tamsa accounts, eliminating the need to frequently log out and back in. After successfully linking your Tamsa accounts using your registered email address, you can switch between any of them via "Account Management" within the Tamsa Family or ZOZIDAVORO veds, without any secondary verification. Do you agree to continue and add a linked account?',
    zh: '「帳戶綁定」是為令擁有多個Tamsa帳戶的家長們，無須經常登出再登入而設的便利功能。當利用註冊電郵地址成功把多個Tamsa帳號作綁定後，今後無論以任個一個帳號身份或電郵地址登入至TAMSA FAMILY或TAMSAPLUMO應用程式，都能前往「帳戶管理」切換帳戶而無須通過任何二次認証程序，你是否同意及繼續前往添加綁定帳戶？',
    cn: '「帐户绑定」是为令拥有多个Tamsa帐户的家长们，无须经常登出再登入而设的便利功能。当利用注册电邮地址成功把多个Tamsa帐号作绑定后，今后无论以任个一个帐号身份或电邮地址登入至TAMSA FAMILY或TAMSAPLUMO应用程式，都能前往「帐户管理」切换帐户而无须通过任何二次认证程序，你是否同意及继续前往添加绑定帐户？',
  },
  addAccount: { english: 'Add Account', zh: '加入帳號', cn: '加入帐号' },
  swapAccount: { english: 'Swap Account', zh: '切換帳戶', cn: '切换帐户' },
  userName: { english: 'Name', zh: '帳戶姓名', cn: '帐户姓名' },
  schoolName: { english: 'School Name', zh: '學校名稱', cn: '学校名称' },
  userAccEmail: { english: 'Registered Email', zh: '註冊電郵', cn: '注册电邮' },
  noRegisteredEmail: { english: 'No registered email', zh: '未有註冊電郵', cn: '未有注册电邮' },
  userAccPassport: { english: 'Login Passport', zh: '登入帳號', cn: '登入帐号' },
  userType: { english: 'Account Type', zh: '帳號類別', cn: '帐号类别' },
  staff: { english: 'STAFF/TEACHER', zh: '學校教職員', cn: '学校教职员' },
  className: { english: 'Grade/Class', zh: '就讀班別', cn: '就读班别' },
});
