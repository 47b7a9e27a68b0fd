import { createHmac, randomUUID } from 'node:crypto';
import { sampleSettings } from '../../settings/sample';
import type { School } from '../server';
import type { ApiResult } from './call';

/** Asks a school the way the app does, for tests and for trying out: `ask(school, '/api/app/user/login', { … })`. */
export async function ask(school: School, path: string, fields: Record<string, string>) {
  const response = await post(`${school.address}/family/hk${path}`, fields, {
    'content-type': 'application/x-www-form-urlencoded',
  });
  return (await response.json()) as ApiResult;
}

/** The same for the signed gateway; hands over the response, since a refusal has its reason in a header. */
export async function askGateway(
  school: School,
  path: string,
  fields: Record<string, string>,
  { now = new Date(), nonce = String(randomUUID()), secret = sampleSettings.gatewaySecret.hk } = {},
) {
  const accept = 'application/json';
  const contentType = 'application/x-www-form-urlencoded;charset=utf-8';
  const signed = [
    ['x-ca-key', sampleSettings.gatewayKey.hk],
    ['x-ca-nonce', nonce],
    ['x-ca-stage', 'RELEASE'],
    ['x-ca-timestamp', String(now.getTime())],
  ] as const;
  const parameters = Object.keys(fields)
    .toSorted()
    .map((name) => (fields[name] === '' ? name : `${name}=${fields[name]}`));
  const lines = signed.map(([name, value]) => `${name}:${value}`);
  const url = `/gateway/main${path}?${parameters.join('&')}`;
  const text = ['POST', accept, '', contentType, '', ...lines, url].join('\n');
  return post(`${school.address}/gateway/main${path}`, fields, {
    ...Object.fromEntries(signed),
    accept,
    'content-type': contentType,
    'x-ca-signature-headers': signed.map(([name]) => name).join(','),
    'x-ca-signature': createHmac('sha256', secret).update(text).digest('base64'),
  });
}

const post = (url: string, fields: Record<string, string>, headers: Record<string, string>) =>
  fetch(url, {
    method: 'POST',
    headers: { accept: 'application/json', ...headers },
    body: Object.entries(fields)
      .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
      .join('&'),
  });
