import { createHmac, timingSafeEqual } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import type { Field } from '../core/form';

export interface KeyPair {
  key: string;
  secret: string;
}

const quarterOfAnHour = 15 * 60_000;
const signedHeaders = ['x-ca-key', 'x-ca-nonce', 'x-ca-stage', 'x-ca-timestamp'];

/** The text that the sender signed: method, content headers, signed headers, then the path with all fields by name. */
function signedText(request: FastifyRequest, headerNames: string[], fields: Field[]): string {
  const header = (name: string) => String(request.headers[name] ?? '');
  const url = new URL(request.url, 'http://school');
  const parameters = [...url.searchParams, ...fields]
    .toSorted(([one], [other]) => (one < other ? -1 : 1))
    .map(([name, value]) => (value === '' ? name : `${name}=${value}`))
    .join('&');
  return [
    request.method,
    header('accept'),
    header('content-md5'),
    header('content-type'),
    header('date'),
    ...headerNames.map((name) => `${name}:${header(name)}`),
    url.pathname + (parameters && `?${parameters}`),
  ].join('\n');
}

/** Checks signed requests; remembers each nonce, which may come only once. */
export class SignatureCheck {
  private readonly nonces = new Set<string>();

  constructor(
    private readonly pairFor: (request: FastifyRequest) => KeyPair | undefined,
    private readonly now: () => Date,
  ) {}

  /** Why the request is refused, or nothing. */
  problem(request: FastifyRequest, fields: Field[]): string | undefined {
    const header = (name: string) => String(request.headers[name] ?? '');
    const pair = this.pairFor(request);
    if (header('x-ca-key') === '' || header('x-ca-key') !== pair?.key) return 'Invalid AppKey';
    if (Math.abs(Number(header('x-ca-timestamp')) - this.now().getTime()) > quarterOfAnHour) return 'Expired Timestamp';
    if (header('x-ca-nonce') === '' || this.nonces.has(header('x-ca-nonce'))) return 'Nonce Used';
    this.nonces.add(header('x-ca-nonce'));

    const headerNames = header('x-ca-signature-headers').split(',');
    const unsigned = signedHeaders.find((name) => !headerNames.includes(name));
    if (unsigned) return `Unsigned Header: ${unsigned}`;
    const text = signedText(request, headerNames, fields);
    const expected = createHmac('sha256', pair.secret).update(text).digest();
    const sent = Buffer.from(header('x-ca-signature'), 'base64');
    if (sent.length === expected.length && timingSafeEqual(sent, expected)) return undefined;
    // A header holds one line, so the text's lines are joined with "#".
    return `Invalid Signature, Server StringToSign:\`${text.replaceAll('\n', '#')}\``;
  }
}
