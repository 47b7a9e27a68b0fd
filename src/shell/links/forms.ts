/** The forms of the links that open this app. What comes from outside is read with care: nothing here throws. */

const decoded = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** A part's value: what follows its first "=". */
const valueOf = (part: string): string => decoded(part.slice(part.indexOf('=') + 1));

/** What follows a link's "?"; nothing unless it holds exactly one. */
function queryOf(url: string): string | undefined {
  const [, query, ...more] = url.split('?');
  return more.length === 0 ? query : undefined;
}

const schemes = ['zurerazirad://', 'tamsaapp://'];
const startsWith = (url: string, start: string) => schemes.some((scheme) => url.startsWith(scheme + start));

/** A notice for one member account. */
export interface NoticeLink {
  noticeId: string;
  memberId: string;
  title: string;
  body: string;
}

const noticeStart = 'zurerazirad://notice?';

export function noticeLink({ noticeId, memberId, title, body }: NoticeLink): string {
  const [notice, member, titled, text] = [noticeId, memberId, title, body].map(encodeURIComponent);
  return `${noticeStart}region=hk&notice_id=${notice}&user_id=${member}&title=${titled}&body=${text}`;
}

/** The parts count by their place, not by their names; missing ones are empty. */
export function readNoticeLink(url: string): NoticeLink | null {
  if (!url.startsWith(noticeStart)) return null;
  const [, noticeId = '', memberId = '', title = '', body = ''] = url.slice(noticeStart.length).split('&').map(valueOf);
  return { noticeId, memberId, title, body };
}

/** A sibling app's login, handed over to this app. */
export interface HandOver {
  token: string;
  deviceId: string;
  region: string;
  lang: string;
  name: string;
  userId: string;
}

/** Without a token there is nothing to hand over. */
export function readHandOver(url: string): HandOver | null {
  const query = queryOf(url);
  if (query === undefined || !startsWith(url, 'callfromtamsakids?token=')) return null;
  const parts = query.split('&').filter((part) => part.includes('='));
  const values = new Map(parts.map((part) => [part.slice(0, part.indexOf('=')), valueOf(part)]));
  const read = (name: string) => values.get(name) ?? '';
  if (read('token') === '') return null;
  return {
    token: read('token'),
    deviceId: read('deviceId'),
    region: read('region'),
    lang: read('lang'),
    name: read('name'),
    userId: read('userId'),
  };
}

/** Whether the sibling kindergarten app asks for this app's login. */
export const isTokenRequest = (url: string): boolean =>
  queryOf(url) !== undefined && startsWith(url, 'requestfromtamsaplumo?request=token');

/** What the return from a payment app means: a result to tell, a payment page to reload, or nothing. */
export type PaymentReturn = 'RESULT_OK' | 'RESULT_CANCELED' | 'reload' | 'nothing';

/** Null when the link is no return from a payment app. */
export function readPaymentReturn(
  url: string,
  { fpsReturnAddress, walletId }: { fpsReturnAddress: string; walletId: string },
): PaymentReturn | null {
  const [page] = url.split('?');
  const query = queryOf(url);
  if (page === fpsReturnAddress && query !== undefined) {
    const [, value, ...more] = query.split('=');
    if (value === undefined || more.length > 0) return 'nothing';
    return Number(value) === 0 ? 'RESULT_CANCELED' : 'RESULT_OK';
  }
  if (page !== 'zurerazirad://safepay/') return null;
  const paid = query !== undefined && [walletId, 'TRADE_FINISHED', 'success'].every((word) => url.includes(word));
  return paid ? 'reload' : 'nothing';
}
