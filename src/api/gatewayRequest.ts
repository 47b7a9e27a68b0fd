import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { uuid } from '../lib/uuid';
import { fetchText } from './fetchText';
import { type Field, formBody, type RequestOptions } from './form';
import type { Reader } from './read';
import { type ApiResponse, readResponse, receive } from './response';

/** One of a region's services, and what its gateway asks of a caller. */
export interface Gateway {
  /** Scheme and host. */
  origin: string;
  key: string;
  secret: string;
  /** Null for the few calls that send no such header. */
  cbs: 'on' | 'off' | null;
}

const accept = 'application/json';
const contentType = 'application/x-www-form-urlencoded;charset=utf-8';

const base64 = (bytes: Uint8Array): string => btoa(String.fromCharCode(...bytes));

/** The path with the fields behind it, sorted by name; a field without a value stands as its name alone. */
function signedPath(url: string, fields: readonly Field[]): string {
  const path = url.replace(/^\w+:\/\/[^/]*/, '');
  const pairs = [...fields]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => (value === undefined || value === null || value === '' ? name : `${name}=${value}`));
  return pairs.length ? `${path}?${pairs.join('&')}` : path;
}

/** The headers with which the gateway lets a request in. */
export function signedHeaders(
  url: string,
  fields: readonly Field[],
  { key, secret }: Pick<Gateway, 'key' | 'secret'>,
  timestamp: number,
  nonce: string,
): Record<string, string> {
  const signed: Record<string, string> = {
    'x-ca-key': key,
    'x-ca-nonce': nonce,
    'x-ca-stage': 'RELEASE',
    'x-ca-timestamp': String(timestamp),
  };
  const names = Object.keys(signed).sort();
  const lines = [
    'POST',
    accept,
    '',
    contentType,
    '',
    ...names.map((name) => `${name}:${signed[name]}`),
    signedPath(url, fields),
  ];
  const encoder = new TextEncoder();
  const signature = hmac(sha256, encoder.encode(secret), encoder.encode(lines.join('\n')));
  return {
    ...signed,
    accept,
    'content-type': contentType,
    'x-ca-signature-headers': names.join(','),
    'x-ca-signature': base64(signature),
  };
}

/** A signed form request to a service of the kindergarten platform. Any HTTP status but 200 is a failure. */
export function gatewayRequest<Data>(
  gateway: Gateway,
  path: string,
  fields: readonly Field[],
  reader: Reader<Data>,
  options: RequestOptions = {},
): Promise<ApiResponse<Data>> {
  const url = gateway.origin + path;
  const post = () => {
    const headers = {
      ...signedHeaders(url, fields, gateway, Date.now(), uuid()),
      ...(gateway.cbs && { cbs: gateway.cbs }),
    };
    return fetchText(url, { method: 'POST', headers, body: formBody(fields) }, options.timeout);
  };
  const readBody = (body: string, status: number): ApiResponse<Data> =>
    status === 200 ? readResponse(body, reader, options.accept) : { ok: false, reason: 'status' };
  return receive(post, readBody);
}
