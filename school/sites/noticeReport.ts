/*
 * Builds a page of notices that tells how many recipients have signed each. It opens only with a
 * key that the world holds and a known language, and the counts are taken from the world on each
 * request. Searching and tapping happen in the page itself, through the script at its end, with no
 * further call to this site.
 */
import { escapeHtml } from '../../src/lib/escapeHtml';
import type { Site } from '../server';
import { countsOf, recipientsOf } from '../world/noticeReports';
import { isLanguage, words } from '../world/words';

const texts = {
  title: words('通告簽署情況', '通告签署情况', 'Notices and signatures'),
  search: words('搜尋', '搜索', 'Search'),
};

/** The staff's web report: every notice with its signatures. A tap on one asks the app to show it. */
export const site: Site = (app, { world }) => {
  app.get<{ Querystring: { key?: string; lang?: string } }>('/notice-report', ({ query }, reply) => {
    const { key = '', lang } = query;
    if (!world.reportKeys.has(key) || !isLanguage(lang)) return reply.code(403).send('Forbidden');
    // toSorted gives a new array, so the notices in the world keep their own order. Comparing
    // other with one puts the latest first, as long as published is written so that text order is
    // date order.
    const rows = world.notices
      .toSorted((one, other) => other.published.localeCompare(one.published))
      .map((notice) => {
        const { signed, total } = countsOf(notice, recipientsOf(world, notice));
        // The b element follows the opening tag with nothing between them, because the search
        // reads button.firstChild; a line break there would become the first child, and titles
        // would no longer be found. With 3 of 24 signatures the row shows 3 / 24.
        return `<button value="${notice.id}"><b>${escapeHtml(notice.title[lang])}</b>
          <time>${notice.published}</time><span>${signed} / ${total}</span><progress value="${signed}" max="${total}"></progress></button>`;
      });
    return reply.type('text/html').send(page(texts.title[lang], texts.search[lang], rows.join('')));
  });
};

/**
 * The rows go in as they are, so their titles must arrive escaped. Display is set only on buttons
 * that are not hidden, since a plain display: grid would beat the hidden attribute and the search
 * would hide nothing. Outside a React Native web view a tap does nothing. Inside one, notice_id is
 * sent as text, being a button's value.
 */
const page = (title: string, search: string, rows: string) => `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  body { font: 15px/1.5 system-ui, sans-serif; color: #2b2b2e; background: #f3f3f6; margin: 16px }
  h1 { font-size: 18px; margin: 0 }
  input, button { box-sizing: border-box; width: 100%; margin-top: 8px; padding: 12px; border: 0; border-radius: 10px; font: inherit; color: inherit; background: #fff }
  button:not([hidden]) { display: grid; grid-template-columns: 1fr auto; text-align: left }
  b, progress { grid-column: 1 / -1; width: 100% }
  time, span { color: #6a6a70; font-size: 13px }
</style>
<h1>${title}</h1>
<input type="search" placeholder="${search}" aria-label="${search}">
${rows}
<script>
  const buttons = document.querySelectorAll('button');
  for (const button of buttons) {
    button.onclick = () => window.ReactNativeWebView?.postMessage(JSON.stringify({ notice_id: button.value }));
  }
  document.querySelector('input').oninput = ({ target }) => {
    for (const button of buttons) button.hidden = !button.firstChild.textContent.toLowerCase().includes(target.value.toLowerCase());
  };
</script>`;
