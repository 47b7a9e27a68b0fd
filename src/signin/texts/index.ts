import { languagePack } from '../../lib/languages';

/** The sign-in screen's texts. */
export const langPack = languagePack({
  login: { zh: '登入', cn: '登入', english: 'Login' },
  language_zh: { zh: '繁體中文', cn: '繁體中文', english: '繁體中文' },
  language_cn: { zh: '简体中文', cn: '简体中文', english: '简体中文' },
  language_english: { zh: 'English', cn: 'English', english: 'English' },
  region: {
    hint: { zh: '地區', cn: '地区', english: 'Region' },
    hk: { zh: '香港', cn: '香港', english: 'Hong Kong' },
    hkcn: { zh: '香港(跨境)', cn: '香港(跨境)', english: 'Hong Kong(Cross-boundary)' },
    mo: { zh: '澳門', cn: '澳门', english: 'Macau' },
    cn: { zh: '中國', cn: '中国', english: 'China' },
    my: { zh: '馬來西亞', cn: '马来西亚', english: 'Malaysia' },
    tw: { zh: '台灣', cn: '台湾', english: 'Taiwan' },
  },
  account: { zh: '帳戶', cn: '帐户', english: 'Account' },
  password: { zh: '密碼', cn: '密码', english: 'Password' },
  placeholder: {
    userAccPassport: {
      zh: 'TAMSA帳號/註冊電郵地址',
      cn: 'TAMSA帐号/注册电邮地址',
      english: 'TAMSA Account/Registered Email',
    },
    userAccPassword: { zh: '登入密碼', cn: '登入密码', english: 'Your Login Password' },
  },
  selectSchool: { zh: '請選擇學校', cn: '请选择学校', english: 'Select School' },
  pleaseChooseSchool: { zh: '請選擇就讀學校', cn: '请选择就读学校', english: 'PLEASE SELECT SCHOOL' },
  pleaseChoose: { zh: '請選擇', cn: '请选择', english: 'Please choose' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  forgotPW: { zh: '忘記密碼', cn: '忘记密码', english: 'Forgot Password' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  forgotPasswordMsg: {
    zh: '「忘記密碼功能」只適用於同時使用「ZOZIDAVORO VED」的用戶。如你只使用「TAMSA FAMILY APP」，請聯絡我們客戶服務部。',
    cn: '「忘记密码功能」只适用于同时使用「ZOZIDAVORO VED」的用户。如你只使用「TAMSA FAMILY APP」，请联络我们客户服务部。',
    english:
      'The "Forgot Password Function" is only for users who also use "ZOZIDAVORO VED". If you use "TAMSA FAMILY APP" alone, please contact our Customer Service Department.',
  },
  goForgotPassword: { zh: '繼續前往', cn: '继续前往', english: 'Proceed' },
  goSupport: { zh: '尋求技術支援', cn: '寻求技术支援', english: 'Technical Support' },
  useTamsaPlumoLogin: {
    zh: '利用TAMSAPLUMO身份登入',
    cn: '利用TAMSAPLUMO身份登入',
    english: 'Login with TamsaPlumo Identity',
  },
  support: { zh: '技術支援', cn: '技术支援', english: 'Support' },
  hint: { zh: '提示', cn: '提示', english: 'Message' },
  iGotIt: { zh: '我明白了', cn: '我明白了', english: 'I Got It' },
  firstLogin_msg_student: {
    zh: '"%name%的家長"你好，歡迎使用 TAMSA 平台。程式會先引導你完成「首次登入電郵註冊設定」，方便你日後更改密碼及綁定其他帳號。',
    cn: '"%name%的家长"你好，欢迎使用 TAMSA 平台。程式会先引导你完成「首次登入电邮注册设定」，方便你日后更改密码及绑定其他帐号。',
    english:
      'Dear "%name%\'s parent", welcome to the TAMSA platform. The app will first guide you through the "First Login Email Registration Setup", so that you can change the password and bind other accounts later.',
  },
  firstLogin_msg_staff: {
    zh: '"%name%"你好，歡迎使用 TAMSA 平台。程式會先引導你完成「首次登入電郵註冊設定」，方便你日後更改密碼及綁定其他帳號。',
    cn: '"%name%"你好，欢迎使用 TAMSA 平台。程式会先引导你完成「首次登入电邮注册设定」，方便你日后更改密码及绑定其他帐号。',
    english:
      'Dear "%name%", welcome to the TAMSA platform. The app will first guide you through the "First Login Email Registration Setup", so that you can change the password and bind other accounts later.',
  },
  go: { zh: '前往', cn: '前往', english: 'Go' },
  later: { zh: '稍後再說', cn: '稍後再说', english: 'Maybe Later' },
});
