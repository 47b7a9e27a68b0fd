import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { formBody } from '../../api';
import type { LanguageCode } from '../../lib/languages';
import type { Settings } from '../../platform/settings';

type Secrets = Pick<Settings, 'paymentSignInPrefix' | 'paymentSignInConstant'>;

/** Proves to the payment site that a sign-in comes from the app. It is never shown or logged. */
export function signInKey(time: string, token: string, secrets: Secrets): string {
  const text = `${secrets.paymentSignInPrefix}${time}${token}${secrets.paymentSignInConstant}`;
  return bytesToHex(sha256(new TextEncoder().encode(text.replaceAll('\r\n', '\n')))).slice(4, 24);
}

interface SignIn {
  token: string;
  language: LanguageCode;
  /** The notice's payment url: the payment site goes on to it after the sign-in. */
  paymentUrl: string;
  /** In milliseconds. */
  now: number;
}

/** The request by which the web view signs the member in on the payment site. */
export function signInRequest(host: string, { token, language, paymentUrl, now }: SignIn, secrets: Secrets) {
  const time = String(Math.floor(now / 1000));
  return {
    url: `${host}/api/curl/backend/token_login`,
    method: 'POST' as const,
    headers: {
      Accept: 'text/html',
      'Accept-Language': 'US-en',
      'Content-Type': 'application/x-www-form-urlencoded',
    },
    body: formBody([
      ['accessToken', token],
      ['lang', language],
      ['redirect', paymentUrl.split('/').slice(3).join('/')],
      ['app_id', 'PLGOQHG'],
      ['time', time],
      ['key', signInKey(time, token, secrets)],
    ]),
  };
}
