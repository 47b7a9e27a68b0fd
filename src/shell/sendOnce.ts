import { type ApiResponse, isLost } from '../api';
import { wait } from '../lib/wait';
import { type Client, memberKey } from './client';

/** "unknown": the response was lost, and the back end couldn't be asked what it holds. */
export type SendOutcome = 'done' | 'failed' | 'unknown';

/**
 * Whether the back end has carried a send out; undefined when it can't be asked. It asks with the client that it gets: the
 * send's own has a token that may have ended since.
 */
type HasArrived = (client: Client) => Promise<boolean | undefined>;

/** Both outlive the screens that send. */
const underWay = new Map<string, Promise<SendOutcome>>();
const doubtful = new Map<string, HasArrived>();

/** For the look behind a lost send. */
const lookTimeout = 10_000;
/** For the one before the next try: a school's long list takes its time, and without it nothing goes out. */
const earlierLookTimeout = 30_000;

/**
 * Sends what would be stored twice. After a lost response it asks the back end whether the send has arrived, and asks once
 * more before the same `what` is sent again, be it from a screen that was opened anew: a connection that has lost the
 * response mostly loses the first look behind it too. While one is under way, a second call waits for that one.
 */
export function sendOnce(
  client: Client,
  what: string,
  send: () => Promise<ApiResponse<unknown>>,
  hasArrived: HasArrived,
): Promise<SendOutcome> {
  const key = `${memberKey({ asyncStorage: client.member })} ${what}`;
  const running = underWay.get(key) ?? attempt(client, key, send, hasArrived).finally(() => underWay.delete(key));
  underWay.set(key, running);
  return running;
}

const ask = (client: Client, look: HasArrived, timeout = lookTimeout) =>
  Promise.race([look(client), wait(timeout).then(() => undefined)]);

async function attempt(
  client: Client,
  key: string,
  send: () => Promise<ApiResponse<unknown>>,
  hasArrived: HasArrived,
): Promise<SendOutcome> {
  const earlier = doubtful.get(key);
  const hasEarlier = earlier ? await ask(client, earlier, earlierLookTimeout) : false;
  if (hasEarlier === undefined) return 'unknown';
  doubtful.delete(key);
  if (hasEarlier) return 'done';

  const response = await send();
  if (response.ok) return 'done';
  const isRefused = response.reason === 'refused';
  if (!isRefused && !isLost(response)) return 'failed';
  // What holds already may be refused: somebody else was quicker, or an earlier try.
  const isThere = await ask(client, hasArrived);
  if (isThere) return 'done';
  if (isRefused) return 'failed';
  // It may still be on its way through the back end.
  doubtful.set(key, hasArrived);
  return isThere === undefined ? 'unknown' : 'failed';
}
