import type { Translated } from '../../lib/languages';
import type { SupportParams } from '../params';

export interface IssueType {
  title: Translated;
  subTypes: Translated[];
}

const preLoginMainType: IssueType[] = [
  {
    title: { zh: '帳號註冊問題', cn: '帐号注册问题', english: 'Account Registration' },
    subTypes: [
      { zh: '電郵地址/手機號碼已被使用', cn: '电邮地址/手机号码已被使用', english: 'Email/Phone No. has been used' },
      {
        zh: '接收不到電郵/短訊註冊驗証碼',
        cn: '接收不到电邮/短讯注册验证码',
        english: 'Cannot receive Verification Code',
      },
      { zh: '添加第二名子女帳號不成功', cn: '添加第二名子女帐号不成功', english: 'Cannot add the second account' },
      { zh: '其他問題', cn: '其他问题', english: 'Other Issues' },
    ],
  },
  {
    title: { zh: '系統登入問題', cn: '系统登入问题', english: 'System Login' },
    subTypes: [
      { zh: '忘記帳號名稱', cn: '忘记帐号名称', english: 'Forgot Login ID' },
      { zh: '忘記登入密碼', cn: '忘记登入密码', english: 'Forgot Login Password' },
      { zh: '其他問題', cn: '其他问题', english: 'Other Issues' },
    ],
  },
  {
    title: { zh: '重設密碼問題', cn: '重设密码问题', english: 'Password Reset' },
    subTypes: [
      {
        zh: '忘記註冊電郵地址/手機號碼',
        cn: '忘记注册电邮地址/手机号码',
        english: 'Forgot registered Email/Phone No.',
      },
      {
        zh: '接收不到電郵/短訊註冊驗証碼',
        cn: '接收不到电邮/短讯注册验证码',
        english: 'Cannot receive Verification Code',
      },
      {
        zh: '嘗試重設密碼但不獲系統通過',
        cn: '尝试重设密码但不获系统通过',
        english: 'The system rejected the new password',
      },
      {
        zh: '使用TAMSAPLUMO新密碼登入不成功',
        cn: '使用TAMSAPLUMO新密码登入不成功',
        english: 'Cannot login with new TAMSAPLUMO password',
      },
      {
        zh: '使用TAMSA FAMILY新密碼登入不成功',
        cn: '使用TAMSA FAMILY新密码登入不成功',
        english: 'Cannot login with new TAMSA FAMILY password',
      },
      { zh: '其他問題', cn: '其他问题', english: 'Other Issues' },
    ],
  },
  { title: { zh: '其他問題或意見', cn: '其他问题或意见', english: 'Other Issues/Comments' }, subTypes: [] },
];

const postLoginMainType: Translated[] = [
  { zh: '推送訊息接收問題', cn: '推送讯息接收问题', english: 'Push Message Issue' },
  { zh: '學校通告問題', cn: '学校通告问题', english: 'School Notice Issue' },
  { zh: '校園相冊問題', cn: '校园相册问题', english: 'Photo Album Issue' },
  { zh: '行事曆問題', cn: '行事历问题', english: 'Calendar Issue' },
  { zh: '帳號管理問題', cn: '帐号管理问题', english: 'Account Management Issue' },
  { zh: '更改密碼問題', cn: '更改密码问题', english: 'Change Password Issue' },
  { zh: '其他問題或意見', cn: '其他问题或意见', english: 'Other Issues/Comments' },
];

/** The support desk sorts its mail by the positions in these lists: add at the end, before the other issues. */
export const issueTypes: Record<SupportParams['supportType'], IssueType[]> = {
  prelogin: preLoginMainType,
  postlogin: postLoginMainType.map((title) => ({ title, subTypes: [] })),
};
