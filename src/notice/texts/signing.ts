import { languagePack } from '../../lib/languages';

/** What a member reads on the way to a signature. */
export const signingPack = languagePack({
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  passwordTitle: { zh: '密碼驗證', cn: '密码验证', english: 'Password Verification' },
  passwordMessage: {
    zh: '簽署此通告前必須輸入帳號密碼。',
    cn: '签署此通告前必须输入帐号密码。',
    english: 'Account password must be entered before signing this notice.',
  },

  signSuccess: { zh: '成功簽署通告。', cn: '成功签署通告。', english: 'Signing notice successful.' },
  signFail: { zh: '未能簽署通告。', cn: '未能签署通告。', english: 'Signing notice unsuccessful.' },
  signError: {
    zh: '簽署通告時發生錯誤，請再試一次。',
    cn: '签署通告时发生错误，请再试一次。',
    english: 'Error occurred while signing notice.',
  },
  editSuccess: { zh: '成功修改回覆。', cn: '成功修改回复。', english: 'Reply edited successfully.' },
  editFail: { zh: '未能修改回覆。', cn: '未能修改回复。', english: 'Failed to edit reply.' },
  editError: {
    zh: '修改回覆時發生錯誤，請再試一次。',
    cn: '修改回复时发生错误，请再试一次。',
    english: 'Error occurred while editing reply.',
  },
  pleaseReupload: {
    zh: '之前上載檔案不成功，請重新上載。你可以先選擇另一個檔案，新檔案上載成功後，再移除之前的檔案。',
    cn: '之前上传档案不成功，请重新上传。你可以先选择另一个档案，新档案上传成功后，再移除之前的档案。',
    english:
      'The previous file upload was unsuccessful. Please re-upload. You can first choose another file, and after the new upload is successful, you can remove the previous file.',
  },

  // The signature safeguard
  signSafeguard: { zh: '簽署保護', cn: '签署保护', english: 'Sign-Safeguard' },
});
