import { languagePack } from '../../lib/languages';

/** The drawer's texts. */
export const langPack = languagePack({
  drawer_stack_account: { zh: '設定', cn: '设定', english: 'Setting' },
  drawer_account: { zh: '帳戶管理', cn: '帐户管理', english: 'ACCOUNTS MANAGEMENT' },
  drawer_notifStatus: { zh: '訊息設定', cn: '讯息设定', english: 'MESSAGE SETTING' },
  drawer_stack_about: { zh: '其他', cn: '其他', english: 'Others' },
  drawer_policy: { zh: '私隱政策', cn: '隐私政策', english: 'PRIVACY POLICY' },
  drawer_disclaimer: { zh: '免責聲明', cn: '免责声明', english: 'DISCLAIMER' },
  drawer_support: { zh: '客戶支援', cn: '客户支援', english: 'CUSTOMER SUPPORT' },
  accountRegion: { zh: '國家／地區', cn: '国家／地区', english: 'Country/Region' },
  messageToken: { zh: '訊息編號', cn: '讯息编号', english: 'Message Token' },
  drawer_version: { zh: '版本：', cn: '版本：', english: 'VERSION : ' },
  logout: { zh: '登出', cn: '登出', english: 'LOGOUT' },
  drawer_exit: { zh: '離開應用程式', cn: '离开应用程式', english: 'EXIT APP' },
  accountsNotLoaded: {
    zh: '未能載入帳戶。',
    cn: '未能加载帐户。',
    english: 'The accounts could not be loaded.',
  },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  doYouConfirm: { zh: '確定要登出嗎？', cn: '确定要登出吗？', english: 'Do you confirm to logout?' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  regions: {
    hk: { zh: '香港', cn: '香港', english: 'Hong Kong' },
    hkcn: { zh: '香港(跨境)', cn: '香港(跨境)', english: 'Hong Kong' },
    mo: { zh: '澳門', cn: '澳门', english: 'Macau' },
    cn: { zh: '中國大陸', cn: '中国大陆', english: 'China Mainland' },
    my: { zh: '馬來西亞', cn: '马来西亚', english: 'Malaysia' },
    tw: { zh: '台灣', cn: '台湾', english: 'Taiwan' },
  },
  /** The titles of the two pages that the drawer opens. */
  pages: {
    privacy: { zh: '私隱政策', cn: '隐私政策', english: 'Privacy Policy' },
    disclaimer: { zh: '免責聲明', cn: '免责声明', english: 'Disclaimer' },
  },
});
