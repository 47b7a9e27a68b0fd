import type { Reader } from './read';

/** The envelope of every back end's response. */
export interface ApiResult {
  result?: number | string;
  data?: unknown;
}

export interface Accepted<Data> {
  ok: true;
  result: number;
  data: Data;
  whole: ApiResult;
}

/** The back end responded, and said no. */
export interface Refused {
  ok: false;
  reason: 'refused';
  /** Not a number when the response carried none. */
  result: number;
  whole: ApiResult;
}

/** There was no response that could be read. */
export interface Failed {
  ok: false;
  reason: 'noConnection' | 'unreadable' | 'timeout' | 'status';
  result?: never;
  whole?: never;
}

export type ApiResponse<Data> = Accepted<Data> | Refused | Failed;

/** Parses a response's body and reads its `data`. `accept` names the result codes that mean success. */
export function readResponse<Data>(
  body: string,
  reader: Reader<Data>,
  accept: readonly number[] = [1],
): ApiResponse<Data> {
  try {
    const whole = JSON.parse(body) as ApiResult | null;
    if (typeof whole !== 'object' || whole === null) return { ok: false, reason: 'unreadable' };
    const result = parseInt(String(whole.result), 10);
    return accept.includes(result)
      ? { ok: true, result, data: reader(whole.data), whole }
      : { ok: false, reason: 'refused', result, whole };
  } catch {
    return { ok: false, reason: 'unreadable' };
  }
}
