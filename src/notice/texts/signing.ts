import { languagePack } from '../../lib/languages';

const unclear = {
  zh: '因不明原因未能認證。',
  cn: '因不明原因未能认证。',
  english: 'Could not authenticate for an unknown reason.',
};

const lockedOut = {
  zh: '失敗次數過多，認證失敗。請稍後再試。',
  cn: '失败次数过多，认证失败。请稍后再试。',
  english: 'Authentication failed because of too many failed attempts. Please retry later.',
};

/** What a member reads on the way to a signature. */
export const signingPack = languagePack({
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  passwordTitle: { zh: '密碼驗證', cn: '密码验证', english: 'Password Verification' },
  passwordMessage: {
    zh: '簽署此通告前必須輸入帳號密碼。',
    cn: '签署此通告前必须输入账号密码。',
    english: 'Account password must be entered before signing this notice.',
  },

  signSuccess: { zh: '成功簽署通告。', cn: '成功签署通告。', english: 'Signing notice successful.' },
  signFail: { zh: '未能簽署通告。', cn: '未能签署通告。', english: 'Signing notice unsuccessful.' },
  signError: {
    zh: '簽署通告時發生錯誤。',
    cn: '签署通告时发生错误。',
    english: 'Error occurred while signing notice.',
  },
  editSuccess: { zh: '成功修改回覆。', cn: '成功修改回复。', english: 'Reply edited successfully.' },
  editFail: { zh: '未能修改回覆。', cn: '未能修改回复。', english: 'Failed to edit reply.' },
  editError: {
    zh: '修改回覆時發生錯誤。',
    cn: '修改回复时发生错误。',
    english: 'Error occurred while editing reply.',
  },
  pleaseReupload: {
    zh: '之前上載檔案不成功，請重新上載。你可以先選擇另一個檔案，新檔案上載成功後，再移除之前的檔案。',
    cn: '之前上传文件不成功，请重新上传。你可以先选择另一个文件，新文件上传成功后，再移除之前的文件。',
    english:
      'The previous file upload was unsuccessful. Please re-upload. You can first choose another file, and after the new upload is successful, you can remove the previous file.',
  },

  // The signature safeguard
  signSafeguard: { zh: '簽署保護', cn: '签署保护', english: 'Sign-Safeguard' },
  authenFail: {
    zh: '你未能通過認證，或此程式未獲授權使用指紋／面容識別。',
    cn: '你未能通过认证，或此程式未获授权使用指纹／面容识别。',
    english:
      'You cannot pass the authentication or this app has not been authorized to use Fingerprint/Face recognition.',
  },
  touchIdError: {
    NOT_SUPPORTED: {
      zh: '此裝置不支援生物認證。',
      cn: '此装置不支持生物认证。',
      english: 'Biometry Authentication is not supported on this device.',
    },
    NOT_AVAILABLE: {
      zh: '此裝置目前未能使用生物認證。',
      cn: '此装置目前未能使用生物认证。',
      english: 'Biometry Authentication is not currently available.',
    },
    NOT_PRESENT: {
      zh: '此裝置沒有生物認證的硬件。',
      cn: '此装置没有生物认证的硬件。',
      english: 'Biometry Hardware does not present on this device.',
    },
    NOT_ENROLLED: {
      zh: '此裝置尚未登記生物特徵，未能開始認證。',
      cn: '此装置尚未登记生物特征，未能开始认证。',
      english: 'Authentication could not start because Biometry Authentication has no enrolled.',
    },
    AUTHENTICATION_FAILED: {
      zh: '未能核實你的身份，認證失敗。',
      cn: '未能核实你的身份，认证失败。',
      english: 'Authentication was not successful because you failed to provide valid credentials.',
    },
    AUTHENTICATION_CANCELED: { zh: '認證已取消。', cn: '认证已取消。', english: 'Authentication was canceled.' },
    FINGERPRINT_ERROR_LOCKOUT: lockedOut,
    FINGERPRINT_ERROR_LOCKOUT_PERMANENT: lockedOut,
    FINGERPRINT_ERROR_UNABLE_TO_PROCESS: unclear,
    FINGERPRINT_ERROR_TIMEOUT: {
      zh: '認證逾時，未能完成。',
      cn: '认证超时，未能完成。',
      english: 'Authentication failed because of timeout.',
    },
    FINGERPRINT_ERROR_CANCELED: unclear,
    FINGERPRINT_ERROR_VENDOR: unclear,
  },
});
