import { languagePack } from '../lib/languages';

/** What the shared components say by themselves, most of it to screen readers. */
export const uiTexts = languagePack({
  back: { zh: '返回', cn: '返回', english: 'Back' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  clear: { zh: '清除', cn: '清除', english: 'Clear' },
  showPassword: { zh: '顯示密碼', cn: '显示密码', english: 'Show password' },
  hidePassword: { zh: '隱藏密碼', cn: '隐藏密码', english: 'Hide password' },
  busy: { zh: '請稍候', cn: '请稍候', english: 'Please wait' },
});
