import type { ApiResponse } from './response';

/** Name and value, in the order in which the back end wants them. */
export type Field = readonly [name: string, value: string | number | null | undefined];

/** "name=value" pairs joined by "&"; only the values are encoded. */
export const formBody = (fields: readonly Field[]): string =>
  fields.map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`).join('&');

export interface RequestOptions {
  /** Gives up waiting after so many milliseconds; the request itself goes on and its late response is ignored. */
  timeout?: number;
  /** The result codes that mean success. */
  accept?: readonly number[];
}

/** As long as iOS waits by itself. Android would wait for ever on a connection that has died silently. */
export const defaultTimeout = 60_000;

/** The response, unless it takes longer than so many milliseconds. */
export function withTimeout<Data>(
  request: Promise<ApiResponse<Data>>,
  timeout = defaultTimeout,
): Promise<ApiResponse<Data>> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve({ ok: false, reason: 'timeout' }), timeout);
    void request.then((response) => {
      clearTimeout(timer);
      resolve(response);
    });
  });
}
