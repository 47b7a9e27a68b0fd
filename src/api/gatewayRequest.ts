import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { uuid } from '../lib/uuid';
import type { ApiResponse } from './response';
import { readResponse } from './response';
import type { Field } from './familyRequest';
import { withTimeout, formBody } from './familyRequest';

/** One region's user service, and what its gateway asks of a caller. */
export interface Gateway {
  /** Scheme and host. */
  address: string;
  key: string;
  secret: string;
  cbs: 'on' | 'off';
}

const accept = 'application/json';
const contentType = 'application/x-www-form-urlencoded;charset=utf-8';

const base64 = (bytes: Uint8Array): string => btoa(String.fromCharCode(...bytes));

/** The path with the fields behind it, sorted by name; a field without a value stands as its name alone. */
function signedPath(address: string, fields: readonly Field[]): string {
  const path = address.replace(/^\w+:\/\/[^/]*/, '');
  const pairs = [...fields]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => (value === undefined || value === null || value === '' ? name : `${name}=${value}`));
  return pairs.length ? `${path}?${pairs.join('&')}` : path;
}

/** The headers with which the gateway lets a request in. */
export function signedHeaders(
  address: string,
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
    signedPath(address, fields),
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

async function post<Data>(gateway: Gateway, path: string, fields: readonly Field[]): Promise<ApiResponse<Data>> {
  const address = gateway.address + path;
  try {
    const response = await fetch(address, {
      method: 'POST',
      headers: { ...signedHeaders(address, fields, gateway, Date.now(), uuid()), cbs: gateway.cbs },
      body: formBody(fields),
    });
    if (response.status !== 200) return { ok: false, reason: 'status' };
    return readResponse<Data>(await response.text());
  } catch {
    return { ok: false, reason: 'noConnection' };
  }
}

/** A signed form request to the kindergarten platform's user service. Any HTTP status but 200 is a failure. */
export const gatewayRequest = <Data = unknown>(
  gateway: Gateway,
  path: string,
  fields: readonly Field[],
): Promise<ApiResponse<Data>> => withTimeout(post<Data>(gateway, path, fields));
