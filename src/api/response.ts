import { network } from '../platform/network';
import { TimeoutError } from './fetchText';
import type { Reader } from './read';

/** The envelope of every back end's response. */
export interface ApiResult {
  result?: number | string;
  data?: unknown;
}

export interface Accepted<Data> {
  ok: true;
  reason?: never;
  result: number;
  data: Data;
  whole: ApiResult;
}

/** The back end responded, and said no. */
export interface Refused {
  ok: false;
  reason: 'refused';
  result: number;
  whole: ApiResult;
}

/** There was no response that could be read. "offline": nothing was sent, since the phone had no connection. */
export interface Failed {
  ok: false;
  reason: 'offline' | 'noConnection' | 'timeout' | 'unreadable' | 'status';
  result?: never;
  whole?: never;
}

export type ApiResponse<Data> = Accepted<Data> | Refused | Failed;

const lost: readonly Failed['reason'][] = ['noConnection', 'timeout', 'unreadable'];

/** The response was lost, or was another's than the back end's: what was sent may have been carried out all the same. */
export const isLost = (response: ApiResponse<unknown>): boolean =>
  isUnanswered(response) && lost.includes(response.reason);

/** Neither a yes nor a no: a read tells nothing then, and the screen keeps what it holds. */
export const isUnanswered = (response: ApiResponse<unknown>): response is Failed =>
  !response.ok && response.reason !== 'refused';

/** What a read tells: its data, or `none` when the back end refused. Without a response the screen keeps what it holds. */
export function dataOr<Data>(response: ApiResponse<Data>, none: Data): Data | undefined {
  if (response.ok) return response.data;
  return isUnanswered(response) ? undefined : none;
}

/** A list's rows once it was read anew: without a response those that it held. */
export const rowsAfter = <Row>(response: ApiResponse<{ rows: Row[] }>, held: Row[]): Row[] =>
  dataOr(response, { rows: [] })?.rows ?? held;

/** What a proxy says in the place of a back end that doesn't respond. */
const unavailable = [502, 503, 504];

/** Makes a request and reads what comes back. One that breaks on the way is a failure. */
export async function receive<Data>(
  request: () => Promise<{ status: number; body: string }>,
  readBody: (body: string, status: number) => ApiResponse<Data>,
): Promise<ApiResponse<Data>> {
  const isOffline = network.isOffline();
  const begun = Date.now();
  try {
    const { status, body } = await request();
    return unavailable.includes(status) ? { ok: false, reason: 'noConnection' } : readBody(body, status);
  } catch (error) {
    if (error instanceof TimeoutError) return { ok: false, reason: 'timeout' };
    // Android tells a moment late that the connection is back. Without one a request fails at once.
    return { ok: false, reason: isOffline && Date.now() - begun < 1000 ? 'offline' : 'noConnection' };
  }
}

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
    // A back end that breaks may say so in JSON, too.
    if (Number.isNaN(result)) return { ok: false, reason: 'unreadable' };
    return accept.includes(result)
      ? { ok: true, result, data: reader(whole.data), whole }
      : { ok: false, reason: 'refused', result, whole };
  } catch {
    return { ok: false, reason: 'unreadable' };
  }
}
