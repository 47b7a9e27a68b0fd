import { escapeHtml } from '../../lib/escapeHtml';

/** Where the content stands: among the rest of the notice page, or over the whole screen. */
export type Place = 'page' | 'fullScreen';

const looks = {
  // The web view doesn't scroll, so a wide table must.
  page: { besides: 32, background: '#EEEEEE', scalable: 'no', scrolling: 'overflow-x: auto; overflow-y: hidden' },
  fullScreen: { besides: 16, background: '#FFFFFF', scalable: 'yes', scrolling: '' },
};

/** Around the content, on each side. */
const margin = 8;

/** What the font size enlarges: whatever stands directly in the content, and the cells of its tables. */
const sized = [
  ...['a', 'span', 'p', 'div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'],
  ...['tr', 'tbody > tr'].flatMap((row) => [`table > ${row} > th`, `table > ${row} > td`]),
];

/** Tells the app how high the content is, whenever that changes, and which picture was tapped. */
const reports = `
  document.addEventListener('DOMContentLoaded', () => {
    const tell = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));
    const frame = document.getElementById('mainframe');
    const view = frame.parentElement;

    // The window is made as high as the content. A height in vh would follow it, and both would grow for ever.
    const byScreen = (css) => css.replace(/([\\d.]+)[dls]?vh\\b/gi, (_, part) => (part * screen.height) / 100 + 'px');
    for (const sheet of frame.querySelectorAll('style')) sheet.textContent = byScreen(sheet.textContent);
    for (const { style } of frame.querySelectorAll('[style*="vh" i]')) style.cssText = byScreen(style.cssText);

    let told = 0;
    const tellSize = () => {
      // With what sticks out of the frame, as a text does from a box that is too low for it, and with a scrollbar.
      const height = frame.scrollHeight + ${2 * margin} + view.offsetHeight - view.clientHeight;
      if (height === told) return;
      told = height;
      view.style.height = height + 'px';
      tell({ height, width: frame.offsetWidth });
    };
    let together = 0;
    for (const picture of document.images) {
      picture.addEventListener('load', () => {
        together = 0;
        tellSize();
      });
      picture.addEventListener('click', () => tell({ src: picture.src }));
    }
    setTimeout(tellSize, 1000);

    // Style sheets from elsewhere can't be read. Where the frame goes on changing with the window, it does without any.
    const observer = new ResizeObserver((changed) => {
      if (changed.length > 1 && ++together === 20) {
        for (const sheet of [...document.styleSheets].slice(1)) sheet.disabled = true;
      }
      tellSize();
    });
    observer.observe(frame);
    observer.observe(document.documentElement);
  });`;

export interface NoticeContent {
  /** The notice's HTML, as the school's editor wrote it. */
  content: string;
  title?: string | undefined;
  /** In percent. */
  fontSize: number;
}

/**
 * The document that shows a notice's content on a screen of this width. Its look holds over the content's own, and no stray
 * end tag of the content closes the elements around it, as `</div>` would a div.
 */
export function noticeDocument(place: Place, notice: NoticeContent, screenWidth: number): string {
  const { besides, background, scalable, scrolling } = looks[place];
  const width = Math.trunc(screenWidth - besides);
  return `<!doctype html>
<html>
<head>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width,initial-scale=1,user-scalable=${scalable}">
  <title>${escapeHtml(notice.title ?? 'WebView')}</title>
  <style>
    body { font: 16px/1.5 system-ui, sans-serif; overflow-wrap: break-word }
    notice-view, notice-content { display: block }
    notice-view { width: ${width + 2 * margin}px; ${scrolling} }
    #mainframe { display: flow-root; position: relative }
    html { height: 100% !important }
    body { display: block !important; margin: 0 !important; padding: 0 !important; background: ${background} !important }
    #mainframe { width: ${width}px !important; margin: ${margin}px !important; padding: 0 !important; background: transparent !important }
    ${sized.map((part) => `#mainframe > ${part}`).join(', ')} { zoom: ${notice.fontSize}% !important }
    p, span { margin: 0 !important; padding: 0 !important }
    table { max-width: ${width}px !important; border-collapse: collapse !important; border-spacing: 0 !important }
    th { font-weight: bold !important }
    th, td { overflow: visible !important; padding: 5px !important }
    img { max-width: 100% !important; height: auto !important }
  </style>
  ${place === 'page' ? `<script>${reports}</script>` : ''}
</head>
<body><notice-view><notice-content id="mainframe">${notice.content}</notice-content></notice-view></body>
</html>`;
}
