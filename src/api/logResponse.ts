import { rnLog } from '../platform/log';
import type { ApiResponse } from './response';

/** A call that exchanges something for a token answers it as a bare text. */
const isToken = (key: string, value: unknown) => /token/i.test(key) || (key === 'data' && typeof value === 'string');

/** Writes a back end's answer to the diagnostic log, without the tokens in it. */
export function logResponse(tag: string, { whole }: ApiResponse<unknown>): void {
  if (!whole) return;
  rnLog(tag, JSON.parse(JSON.stringify(whole, (key, value: unknown) => (isToken(key, value) ? undefined : value))));
}
