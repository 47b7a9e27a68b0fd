/** The envelope of every back end's answer. */
export interface ApiResult {
  result?: number | string;
  data?: unknown;
}

/** `total` rows match; `rows` are those of the page that `offset` and `limit` asked for. */
export interface PagedRows<Row> {
  total: number;
  rows: Row[];
}

export interface Accepted<Data> {
  ok: true;
  result: number;
  data: Data;
  whole: ApiResult;
}

/** The back end answered, and said no. */
export interface Refused {
  ok: false;
  reason: 'refused';
  /** Not a number when the answer carried none. */
  result: number;
  whole: ApiResult;
}

/** There was no answer that could be read. */
export interface Failed {
  ok: false;
  reason: 'noConnection' | 'unreadable' | 'timeout' | 'status';
  result?: never;
  whole?: never;
}

export type ApiResponse<Data> = Accepted<Data> | Refused | Failed;

/** Reads an answer's text. `accept` names the result codes that mean success. */
export function readResponse<Data>(text: string, accept: readonly number[] = [1]): ApiResponse<Data> {
  let whole: ApiResult;
  try {
    whole = JSON.parse(text) as ApiResult;
  } catch {
    return { ok: false, reason: 'unreadable' };
  }
  if (typeof whole !== 'object' || whole === null) return { ok: false, reason: 'unreadable' };
  const result = parseInt(String(whole.result), 10);
  return accept.includes(result)
    ? { ok: true, result, data: whole.data as Data, whole }
    : { ok: false, reason: 'refused', result, whole };
}
