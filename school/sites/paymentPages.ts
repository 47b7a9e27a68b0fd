/*
 * Writes the HTML of the payment pages: an order with its ways to pay, a page with a single pay
 * button, and pages that say one sentence. They all go through page(), which adds the frame, the
 * styles and the heading. The order page carries its pass on into its forms and links, because the
 * payment route asks for it again. Beside the forms it has buttons whose script talks to the app
 * or the frame around the page: first it sends the links, then what was tapped.
 */
import { escapeHtml } from '../../src/lib/escapeHtml';
import type { Order } from '../world/orders';
import { classes } from '../world/classes';
import { type Language, words } from '../world/words';

/**
 * The keys make up PaymentText, so a text added here can be given to plainPage at once, and one
 * taken away shows up as a type error wherever it is still used.
 */
const texts = {
  heading: words('網上繳費', '网上缴费', 'Online payment'),
  pupil: words('學生', '学生', 'Pupil'),
  amount: words('金額', '金额', 'Amount'),
  payByFps: words('轉數快', '转数快', 'Pay by FPS'),
  scan: words(
    '以另一部手機掃描，或在這部手機開啟付款程式。',
    '以另一部手机扫描，或在这部手机开启付款程序。',
    'Scan it with another phone, or open the payment app on this one.',
  ),
  openApp: words('開啟付款程式', '开启付款程序', 'Open the payment app'),
  saveCode: words('儲存二維碼', '保存二维码', 'Save the QR code'),
  savePage: words('儲存此頁為圖片', '保存此页为图片', 'Save this page as a picture'),
  havePaid: words('我已付款', '我已付款', 'I have paid'),
  notNow: words('暫不付款', '暂不付款', 'Not now'),
  payByCard: words('信用卡', '信用卡', 'Pay by card'),
  otherWays: words('其他付款方法', '其他付款方式', 'Other ways to pay'),
  pay: words('付款', '付款', 'Pay'),
  cancel: words('取消，稍後付款', '取消，稍后付款', 'Cancel and pay later'),
  paid: words('已收到付款，謝謝！', '已收到付款，谢谢！', 'Your payment has arrived. Thank you!'),
  cancelled: words('付款已取消。', '付款已取消。', 'The payment was cancelled.'),
  signIn: words(
    '請從應用程式重新開啟此頁。',
    '请从应用程序重新打开此页。',
    'Please open this page from the app again.',
  ),
  refused: words('未能登入繳費網站。', '未能登录缴费网站。', 'You could not be signed in to the payment site.'),
};
export type PaymentText = keyof typeof texts;

/**
 * 1280.5 gives HK$1280.50: two decimals, and no comma for the thousands.
 */
const dollars = (amount: number) => `HK$${amount.toFixed(2)}`;

/** A page that says one thing. */
export const plainPage = (lang: Language, text: PaymentText, mark: '✓' | '–' | '!') =>
  page(lang, `<section class="end ${mark === '✓' ? 'good' : ''}"><b>${mark}</b><p>${texts[text][lang]}</section>`);

export function orderPage(order: Order, lang: Language, origin: string, pass: string): string {
  const { no, notice, account, amount } = order;
  // An account without a class adds nothing; otherwise the class follows the name after a middle
  // dot. The two are joined and escaped together further down.
  const inClass = account.inClass ? ` · ${classes[account.inClass].name[lang]}` : '';
  // The two Chinese languages share account.name; only english takes the other one.
  const name = lang === 'english' ? account.nameEnglish : account.name;
  // Written with the origin because the links are also sent out of the page, where a relative path
  // would have nothing to start from.
  const own = `${origin}/payment/orders/${no}`;
  const t = (text: PaymentText) => texts[text][lang];
  // The id is not an element's id: it goes into data-action, by which the script finds the button,
  // and is sent on unchanged as the action. Renaming one changes the message that the receiver
  // gets.
  const action = (id: string, text: PaymentText, kind = 'light') =>
    `<button type="button" class="${kind}" data-action="${id}">${t(text)}</button>`;
  // by has to be a key of resultPages in the payment site, or the payment ends on the ordinary
  // success page. The ampersands are written as entities because this url stands in an HTML
  // attribute.
  const elsewhere = (by: string, name: string) =>
    `<form method="post" action="${own}/pay?lang=${lang}&amp;pass=${pass}&amp;by=${by}"><button class="light">${name}</button></form>`;
  // These go into the script as JSON, where entities are not decoded, so the ampersands stay bare.
  // pay_url names no language, which does no harm, as the script never shows the page that answers
  // it.
  const links = {
    app_url: `${origin}/payment/fps/${no}?pass=${pass}`,
    code_img_url: `${own}/qr.png`,
    pay_url: `${own}/pay?pass=${pass}&by=fps`,
  };
  // The script sends the links as soon as it runs, before a tap. A tap on success sends
  // processing, waits for the POST to pay_url and only then sends success, so the server has
  // answered by the time the receiver hears of it; if the connection fails, success is not sent.
  // The other buttons send just their action. The star is the target origin for
  // parent.postMessage, used when there is no React Native web view.
  return page(
    lang,
    `<section>
      <h2>${escapeHtml(notice.title[lang])}</h2>
      <dl><dt>${t('pupil')}<dd>${escapeHtml(name + inClass)}<dt>${t('amount')}<dd class="amount">${dollars(amount)}</dl>
    </section>
    <section>
      <h3>${t('payByFps')}</h3>
      <img class="code" src="${links.code_img_url}" alt="QR">
      <p class="small">${t('scan')}</p>
      ${action('open_app', 'openApp', 'strong')}
      <div class="pair">${action('download_image', 'saveCode')}${action('snapshot_image', 'savePage')}</div>
      <div class="pair">${action('success', 'havePaid')}${action('cancel_checkout', 'notNow')}</div>
    </section>
    <section>
      <h3>${t('payByCard')}</h3>
      <form method="post" action="${own}/pay?lang=${lang}&amp;pass=${pass}">
        <p class="card">•••• •••• •••• 0026</p>
        <button class="strong">${t('pay')} ${dollars(amount)}</button>
      </form>
    </section>
    <section>
      <h3>${t('otherWays')}</h3>
      <div class="pair">${elsewhere('paypal', 'PayPal')}${elsewhere('wallet', 'AlipayHK')}</div>
    </section>
    <a class="cancel" href="${origin}/payment/school/notice/cancel?lang=${lang}">${t('cancel')}</a>
    <script>
      const links = ${JSON.stringify(links)};
      const tell = (message) => (window.ReactNativeWebView ?? parent).postMessage(JSON.stringify(message), '*');
      tell(links);
      for (const button of document.querySelectorAll('[data-action]')) {
        button.onclick = async () => {
          const { action } = button.dataset;
          if (action === 'success') {
            tell({ action: 'processing' });
            await fetch(links.pay_url, { method: 'POST', mode: 'no-cors' });
          }
          tell({ action });
        };
      }
    </script>`,
  );
}

/** Stands for the bank's own app: a page with one button. */
export const fpsPage = ({ no, notice, amount }: Order, origin: string, pass: string) =>
  page(
    'english',
    `<section><h2>${escapeHtml(notice.title.english)}</h2>
      <dl><dt>${texts.amount.english}<dd class="amount">${dollars(amount)}</dl>
      <form method="post" action="${origin}/payment/orders/${no}/pay?lang=english&amp;pass=${pass}&amp;by=fps">
        <button class="strong">${texts.pay.english}</button>
      </form></section>`,
    'Sample FPS app',
  );

/**
 * The content goes in as it is, so callers have to escape notice titles and names first. The
 * heading serves as both title and h1; fpsPage gives its own, and the other pages take the payment
 * heading in their language. For the html element english becomes en, cn becomes zh-Hans and zh
 * becomes zh-Hant, which lets a browser choose fitting Chinese glyphs.
 */
const page = (lang: Language, content: string, heading = texts.heading[lang]) => `<!doctype html>
<html lang="${lang === 'english' ? 'en' : lang === 'cn' ? 'zh-Hans' : 'zh-Hant'}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>${heading}</title>
<style>
  * { box-sizing: border-box }
  body { margin: 0 auto; max-width: 30em; padding: 0 16px 28px; font: 16px/1.5 system-ui, sans-serif; color: #2f2b3a; background: #f4f3f8 }
  header { display: flex; align-items: center; gap: 10px; padding: 16px 0 }
  header img { width: 36px }
  h1 { font-size: 18px; margin: 0 }
  h2 { font-size: 17px; margin: 0 0 12px }
  h3 { font-size: 15px; margin: 0 0 12px }
  section { background: #fff; border-radius: 14px; padding: 16px; margin-bottom: 12px }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 16px; align-items: baseline; margin: 0 }
  dt { color: #6d6880; font-size: 14px }
  dd { margin: 0; text-align: right }
  .amount { font-size: 24px; font-weight: 700 }
  .code { display: block; width: 168px; margin: 0 auto 8px; image-rendering: pixelated }
  .small { font-size: 14px; color: #6d6880; text-align: center; margin: 0 0 12px }
  .card { border: 1px solid #d9d6e4; border-radius: 10px; padding: 10px 14px; margin: 0 0 12px; letter-spacing: 1px }
  button { width: 100%; min-height: 46px; border: 0; border-radius: 10px; font: inherit; font-weight: 600; padding: 8px }
  .strong { background: #3f6b5c; color: #fff }
  .light { background: #e8efec; color: #2d5245; font-size: 14px }
  .pair { display: flex; gap: 8px; margin-top: 8px }
  dl + form { margin-top: 14px }
  .pair form { flex: 1 }
  .cancel { display: block; text-align: center; padding: 12px; color: #5a5470 }
  .end { text-align: center; padding: 40px 16px }
  .end b { display: inline-block; width: 64px; border-radius: 50%; font-size: 32px; line-height: 64px; color: #fff; background: #8a8499 }
  .good b { background: #3f6b5c }
</style>
<header><img src="/pictures/logo.png" alt=""><h1>${heading}</h1></header>
${content}
</html>`;
