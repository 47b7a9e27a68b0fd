import { languagePack } from '../../lib/languages';

/**
 * The texts of the sign-in to the kindergarten platform. A step that fails says the same whether it was refused or got no
 * answer.
 */
export const bindPack = languagePack({
  kidAlreadyBeenBinded: {
    zh: '子女帳號%userAccPassport%經已被其他家庭群組綁定',
    cn: '子女帐号%userAccPassport%经已被其他家庭群组绑定',
    english: 'Child account %userAccPassport% has been bound by another family group',
  },
  loginKidFetchError: {
    zh: '未能通過子女帳號%userAccPassport%身份認証',
    cn: '未能通过子女帐号%userAccPassport%身份认证',
    english: 'Failed to pass child account %userAccPassport% authentication',
  },
  getKidFetchError: {
    zh: '未能獲取子女帳號%userAccPassport%資料',
    cn: '未能获取子女帐号%userAccPassport%资料',
    english: 'Failed to retrieve child account %userAccPassport% information',
  },
  loginParentFetchError: {
    zh: '未能通過家長帳號%emailAddress%身份認証',
    cn: '未能通过家长帐号%emailAddress%身份认证',
    english: 'Failed to authenticate with parent account %emailAddress%',
  },
  getParentFetchError: {
    zh: '未能獲取家長帳號%emailAddress%資料',
    cn: '未能获取家长帐号%emailAddress%资料',
    english: 'Failed to retrieve parent account %emailAddress% information',
  },
  kidJoinedAlready: {
    zh: '子女帳號%userAccPassport%經已在%emailAddress%家庭群組中',
    cn: '子女帐号%userAccPassport%经已在%emailAddress%家庭群组中',
    english: 'Child account %userAccPassport% is already in the %emailAddress% family group',
  },
  addKidFetchError: {
    zh: '未能在%emailAddress%家庭群組加入子女帳號%userAccPassport%',
    cn: '未能在%emailAddress%家庭群组加入子女帐号%userAccPassport%',
    english: 'Failed to add child account %userAccPassport% to %emailAddress% family group',
  },
  addKidSuccess: {
    zh: '子女帳號%userAccPassport%已成功被綁定到%emailAddress%家庭群組中',
    cn: '子女帐号%userAccPassport%已成功被绑定到%emailAddress%家庭群组中',
    english: 'The child account %userAccPassport% has been successfully bound to the %emailAddress% family group',
  },
  userAccPassword: { zh: '密碼', cn: '密码', english: 'Password' },
  forgotPassword: { zh: '忘記密碼', cn: '忘记密码', english: 'Forgot Password' },
  login: { zh: '登入', cn: '登入', english: 'Login' },
  back: { zh: '返回', cn: '返回', english: 'Back' },
});
