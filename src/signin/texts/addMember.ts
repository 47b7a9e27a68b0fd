import { languagePack } from '../../lib/languages';

/** The texts of the screen that adds a member account. */
export const addMemberPack = languagePack({
  title: { zh: '加入其他帳號', cn: '加入其他帐号', english: 'Add Other Accounts' },
  description: { zh: '請輸入帳號資料', cn: '请输入帐号资料', english: 'Please enter account information' },
  placeholder: {
    userCode: { zh: '用戶代號', cn: '用户代号', english: 'User Code' },
    schoolCode: { zh: '學校代號', cn: '学校代号', english: 'School Code' },
    password: { zh: '此帳號的密碼', cn: '此帐号的密码', english: 'The password of this account' },
  },
  add: { zh: '加入', cn: '加入', english: 'Add ' },
  hint: { zh: '提示', cn: '提示', english: 'Message' },
  iGotIt: { zh: '我明白了', cn: '我明白了', english: 'I Got It' },
});
