import { escapeHtml } from '../lib/escapeHtml';
import { fillIn, languagePack } from '../lib/languages';
import { mail } from '../platform/mail';
import { settings } from '../platform/settings';
import type { AppHandle } from '../shell';
import { showMessage } from '../ui';
import { langPack } from './texts';

const mailPack = languagePack({
  emailTitle: {
    zh: '帳戶有兩個註冊電郵地址',
    cn: '帐户有两个注册电邮地址',
    english: 'Account with two registered e-mail addresses',
  },
  emailContent: {
    zh: '<p>你好：</p><p>我在 %app% 的帳戶 %login% 有兩個註冊電郵地址：%first% 及 %second%。請協助處理。</p>',
    cn: '<p>你好：</p><p>我在 %app% 的帐户 %login% 有两个注册电邮地址：%first% 及 %second%。请协助处理。</p>',
    english:
      '<p>Hello,</p><p>my account %login% in the %app% has two registered e-mail addresses: %first% and %second%. Please help me to sort this out.</p>',
  },
  mailResponse: {
    saved: { zh: '電郵已儲存。', cn: '电邮已保存。', english: 'The e-mail has been saved.' },
    cancelled: { zh: '電郵已取消。', cn: '电邮已取消。', english: 'The e-mail has been cancelled.' },
    sent: { zh: '電郵已寄出。', cn: '电邮已寄出。', english: 'The e-mail has been sent.' },
    error: { zh: '未能開啟電郵程式。', cn: '未能开启电邮程式。', english: 'The mail app could not be opened.' },
  },
});

/** Writes to the customer service about a member with two registered addresses, and says what became of the mail. */
export async function sendEmail(
  app: AppHandle,
  texts: { app: string; login: string; first: string; second: string },
): Promise<void> {
  const { emailTitle, emailContent, mailResponse } = mailPack[app.state.language];
  const values = Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, escapeHtml(text)]));
  const draft = { to: [settings.supportEmail], subject: emailTitle, body: fillIn(emailContent, values), html: true };
  const outcome = await mail.compose(draft).catch(() => 'error' as const);
  const { message, iGotIt } = langPack[app.state.language];
  if (outcome !== 'unknown') showMessage(message, mailResponse[outcome], iGotIt);
}
