import { rnLog } from '../platform/log';
import type { ApiResponse } from './response';

/** Writes a back end's response, if there was one, to the diagnostic log. */
export function logResponse(tag: string, { whole }: ApiResponse<unknown>): void {
  if (whole) rnLog(tag, whole);
}
