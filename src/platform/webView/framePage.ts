import type { WebSource } from './types';

/** What the page in the iframe posts to the web view. */
export type FrameEvent =
  /** It has a message for the app. */
  | { text: string }
  /** It has scrolled there. */
  | { x: number; y: number }
  /** A link or a form leads there. */
  | { url: string; method?: 'POST'; body?: string };

/**
 * Runs in the frame before the page's own scripts, and gives the page what it finds in a phone's web view. Only this
 * document holds the other end of the channel: a page that the frame loads later cannot post.
 */
const connection = `(() => {
  const { port1, port2 } = new MessageChannel();
  parent.postMessage('connect', '*', [port2]);
  window.ReactNativeWebView = { postMessage: (text) => port1.postMessage({ text: String(text) }) };

  addEventListener('scroll', () => port1.postMessage({ x: scrollX, y: scrollY }));
  addEventListener('click', (event) => {
    const link = event.target.closest('a[href]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    const [page, place] = link.href.split('#');
    if (place !== undefined && page === document.baseURI.split('#')[0]) location.hash = place;
    else port1.postMessage({ url: link.href });
  });
  addEventListener('submit', (event) => {
    if (event.defaultPrevented) return;
    event.preventDefault();
    const form = event.target;
    const fields = new URLSearchParams(new FormData(form, event.submitter)).toString();
    const url = form.getAttribute('action') ? form.action : document.baseURI;
    port1.postMessage(
      form.method === 'post' ? { url, method: 'POST', body: fields } : { url: url.split('?')[0] + '?' + fields },
    );
  });
})()`;

/** The document of a frame: what connects it to the web view, then the HTML as it came. */
export function framed(html: string, url?: string): string {
  const base = url ? `<base href="${url.replaceAll('"', '%22')}">` : '';
  return `<!doctype html>${base}<script>${connection}</script>${html}`;
}

/** A page for the iframe: its HTML, or only its URL when CORS keeps the app from reading it. */
export interface FramePage {
  url: string;
  title: string;
  document?: string;
}

/** Fetches a page; null when it can't be reached. */
export async function fetchPage(source: Exclude<WebSource, { html: string }>): Promise<FramePage | null> {
  const { url, method = 'GET', headers, body = null } = source;
  const form = method === 'POST' && { 'Content-Type': 'application/x-www-form-urlencoded' };
  try {
    const response = await fetch(url, { method, headers: { ...form, ...headers }, body });
    if (!response.headers.get('content-type')?.includes('html')) return { url: response.url, title: '' };
    const html = await response.text();
    const { title } = new DOMParser().parseFromString(html, 'text/html');
    return { url: response.url, title, document: framed(html, response.url) };
  } catch {
    // Servers elsewhere rarely let another's page read theirs; a frame may show it all the same.
    const elsewhere = new URL(url, location.href).origin !== location.origin;
    return elsewhere && method === 'GET' ? { url, title: '' } : null;
  }
}
