import type { ApiResponse } from './response';
import { readResponse } from './response';

/** Name and value, in the order in which the back end wants them. */
export type Field = readonly [name: string, value: string | number | null | undefined];

/** "name=value" pairs joined by "&"; only the values are encoded. */
export const formBody = (fields: readonly Field[]): string =>
  fields.map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`).join('&');

export interface FamilyRequestOptions {
  /** Gives up waiting after so many milliseconds; the request itself goes on and its late answer is ignored. */
  timeout?: number;
  /** The result codes that mean success. */
  accept?: readonly number[];
}

async function post<Data>(
  address: string,
  fields: readonly Field[],
  accept?: readonly number[],
): Promise<ApiResponse<Data>> {
  let text: string;
  try {
    const response = await fetch(address, {
      method: 'POST',
      headers: { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded' },
      body: formBody(fields),
    });
    text = await response.text();
  } catch {
    return { ok: false, reason: 'noConnection' };
  }
  return readResponse<Data>(text, accept);
}

/** As long as iOS waits by itself. Android would wait for ever on a connection that has died without a word. */
const patience = 60_000;

/** The answer, unless it takes longer than so many milliseconds. */
export function withTimeout<Data>(answer: Promise<ApiResponse<Data>>, timeout = patience): Promise<ApiResponse<Data>> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve({ ok: false, reason: 'timeout' }), timeout);
    void answer.then((found) => {
      clearTimeout(timer);
      resolve(found);
    });
  });
}

/** A form request to the family interface. It never throws and is never repeated by itself. */
export const familyRequest = <Data = unknown>(
  address: string,
  fields: readonly Field[],
  { timeout, accept }: FamilyRequestOptions = {},
): Promise<ApiResponse<Data>> => withTimeout(post<Data>(address, fields, accept), timeout);
