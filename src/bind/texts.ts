import { languagePack } from '../lib/languages';

/** What several steps say alike. */
export const bindPack = languagePack({
  mainTitle: {
    zh: '學校帳號首次登入設定',
    cn: '学校帐号首次登入设定',
    english: 'First Login Setup for School Account',
  },
  password: { zh: '密碼', cn: '密码', english: 'Password' },
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  noName: { zh: '未命名', cn: '未命名', english: 'Undefined' },
  accountTypes: {
    student: { zh: '學生', cn: '学生', english: 'Student' },
    staff: { zh: '教職員', cn: '教职员', english: 'Staff/Teacher' },
  },
});

export const bind1Pack = languagePack({
  subTitle: { zh: '輸入家長資料', cn: '输入家长资料', english: 'Enter Parent Information' },
  mustFill: {
    zh: '標有（*）的欄位必須填寫',
    cn: '标有（*）的项目必须填写',
    english: 'Fields marked with (*) are required',
  },
  parentName: { zh: '家長姓名 *', cn: '家长姓名 *', english: 'Name of parent *' },
  password: { zh: '密碼 *', cn: '密码 *', english: 'Password *' },
  notQualified: { zh: '」不符合格式。', cn: '」不符合格式。', english: '" does not match the string format.' },
  privacy: { zh: '私隱政策', cn: '隐私政策', english: 'Privacy' },
  disclaimer: { zh: '免責聲明', cn: '免责声明', english: 'Disclaimer' },
  relationships: {
    type1: { zh: '父親', cn: '父亲', english: 'Father' },
    type2: { zh: '母親', cn: '母亲', english: 'Mother' },
    type3: { zh: '祖父', cn: '祖父', english: 'Paternal Father' },
    type4: { zh: '祖母', cn: '祖母', english: 'Paternal Mother' },
    type5: { zh: '外祖父', cn: '外祖父', english: 'Maternal Father' },
    type6: { zh: '外祖母', cn: '外祖母', english: 'Maternal Mother' },
    type7: { zh: '監護人或其他', cn: '监护人或其他', english: 'Guardian or Others' },
  },
});

export const bind2APack = languagePack({ subTitle: { zh: '驗證', cn: '验证', english: 'Verification' } });

const willAdd = {
  zh: '密碼驗證後，系統會為你把「%userName%」的帳號加入「%emailPhone%」的家庭群組。',
  cn: '密码验证后，系统会为你把「%userName%」的帐号加入「%emailPhone%」的家庭群组。',
  english:
    'The system will add the "%userName%" account to the "%emailPhone%" registration group for you after password verification.',
};

export const bind2BPack = languagePack({
  subTitle: {
    zh: '此%theType%已於TAMSAPLUMO註冊',
    cn: '此%theType%已在TAMSAPLUMO注册',
    english: 'This %theType% was registered with TAMSAPLUMO',
  },
  theType: {
    email: { zh: '電郵地址', cn: '电邮地址', english: 'Email Address' },
    phone: { zh: '手機號碼', cn: '手机号码', english: 'Phone Number' },
  },
  description: {
    zh: `如你是%emailPhone%的持有人，請輸入你登入TAMSAPLUMO的密碼。${willAdd.zh}`,
    cn: `如你是%emailPhone%的持有人，请输入你登入TAMSAPLUMO的密码。${willAdd.cn}`,
    english: `If you are the owner of %emailPhone%, please enter the password you used to log into TAMSAPLUMO. ${willAdd.english}`,
  },
  description2: {
    zh: `請輸入你以「%emailPhone%」登入TAMSAPLUMO的密碼。${willAdd.zh}`,
    cn: `请输入你以「%emailPhone%」登入TAMSAPLUMO的密码。${willAdd.cn}`,
    english: `Please enter the password you used to log into TAMSAPLUMO with "%emailPhone%". ${willAdd.english}`,
  },
  forgotPassword: { zh: '忘記密碼', cn: '忘记密码', english: 'Forgot Password' },
  login: { zh: '登入', cn: '登入', english: 'Login' },
});

export const bind3Pack = languagePack({
  subTitle: { zh: '加入學校帳號', cn: '加入学校帐号', english: 'Add School Accounts' },
  description: {
    zh: '你可以在此加入其他學校帳號，或稍後到「帳戶管理」加入。',
    cn: '你可以在此加入其他学校帐号，或稍后到「帐户管理」加入。',
    english: 'You can add other school accounts here, or go to "Account Management" to do it later.',
  },
  description2: { zh: '請加入學校帳號。', cn: '请加入学校帐号。', english: 'Please add the school account.' },
  addKid: { zh: '加入學校帳號', cn: '加入学校帐号', english: 'Add School Account' },
  userCode: { zh: '用戶代號', cn: '用户代号', english: 'Account Code' },
  schoolCode: { zh: '學校代號', cn: '学校代号', english: 'School Code' },
  done: { zh: '完成', cn: '完成', english: 'Done' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  reachLimit: {
    zh: '家庭成員人數已達上限。',
    cn: '家庭成员人数已达上限。',
    english: 'The number of family members has already reached the limit.',
  },
  userExist: {
    zh: '此帳號已加入這個家庭。',
    cn: '此帐号已加入这个家庭。',
    english: 'This account has already been added to this family.',
  },
  invalidDate: {
    zh: '所選的日期不合理，請重新選擇。',
    cn: '所选的日期不合理，请重新选择。',
    english: 'The date you selected does not make sense.',
  },
  apiNoResult: {
    zh: '未能存取資料，登入可能已失效，請重新登入。',
    cn: '未能访问资料，登入可能已失效，请重新登入。',
    english: 'The API access is invalid, probably because the access credentials have been invalidated.',
  },
  sexes: {
    male: { zh: '男孩', cn: '男孩', english: 'Boy' },
    female: { zh: '女孩', cn: '女孩', english: 'Girl' },
    noinfo: { zh: '不提供', cn: '不提供', english: 'Not available' },
  },
  backgrounds: {
    1: { zh: '貓', cn: '猫', english: 'Cat' },
    2: { zh: '熊', cn: '熊', english: 'Bear' },
    3: { zh: '龍', cn: '龙', english: 'Dragon' },
    4: { zh: '狗', cn: '狗', english: 'Dog' },
    5: { zh: '機械人', cn: '机器人', english: 'Robot' },
    6: { zh: '太空人', cn: '宇航员', english: 'Astronaut' },
  },
});

export const bind4Pack = languagePack({
  subTitle: { zh: '設定完成', cn: '设定完成', english: 'Setup Completed' },
  description: {
    zh: '請選擇帳號\n\n（稍後可到「帳戶管理」切換）',
    cn: '请选择帐号\n\n（稍后可到「帐户管理」切换）',
    english: 'Please select account\n\n(You may go to "Account Management" to switch accounts later)',
  },
});
