import { escapeHtml } from '../../lib/escapeHtml';

/** Where the content stands: among the rest of the notice page, or over the whole screen. */
export type Place = 'page' | 'fullScreen';

const looks = {
  // The view doesn't scroll, so a wide table must. This also keeps the outer margins, as a heading's, within the height
  // that the content reports: without them the last line would be cut off.
  page: { besides: 32, background: '#EEEEEE', scalable: 'no', overflow: 'auto hidden' },
  fullScreen: { besides: 16, background: '#FFFFFF', scalable: 'yes', overflow: 'visible' },
};

/** Around the content, on each side. */
const margin = 8;

/** What the font size enlarges: whatever stands directly in the content, and the cells of its tables. */
const sized = [
  ...['a', 'span', 'p', 'div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'],
  ...['tr', 'tbody > tr'].flatMap((row) => [`table > ${row} > th`, `table > ${row} > td`]),
];

/** Tells the app how high the content is, as pictures arrive too, and which picture was tapped. */
const reports = `
  const tell = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));
  let told = 0;
  const tellSize = () => {
    const { offsetWidth, offsetHeight } = document.getElementById('mainframe');
    told = offsetHeight + ${2 * margin};
    tell({ height: told, width: offsetWidth });
  };
  document.addEventListener('DOMContentLoaded', () => {
    setTimeout(tellSize, 1000);
    for (const picture of document.images) {
      picture.addEventListener('load', () => {
        if (document.getElementById('mainframe').offsetHeight + ${2 * margin} > told) tellSize();
      });
      picture.addEventListener('click', () => tell({ src: picture.src }));
    }
  });`;

export interface NoticeContent {
  /** The notice's HTML, as the school's editor wrote it. */
  content: string;
  title?: string | undefined;
  /** In percent. */
  fontSize: number;
}

/** The document that shows a notice's content on a screen of this width. Its look holds over the content's own. */
export function noticeDocument(place: Place, notice: NoticeContent, screenWidth: number): string {
  const { besides, background, scalable, overflow } = looks[place];
  const width = Math.trunc(screenWidth - besides);
  return `<!doctype html>
<html>
<head>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width,initial-scale=1,user-scalable=${scalable}">
  <title>${escapeHtml(notice.title ?? 'WebView')}</title>
  <style>
    body { font: 16px/1.5 system-ui, sans-serif; overflow-wrap: break-word }
    #mainframe { overflow: ${overflow} }
    body { margin: 0 !important; padding: 0 !important; background: ${background} !important }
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
<body><div id="mainframe">${notice.content}</div></body>
</html>`;
}
