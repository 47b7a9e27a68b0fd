import type { IncomingHttpHeaders } from 'node:http';
import type { Spoiling } from './spoil';

/**
 * How a call can go wrong.
 *
 * - "no answer": the connection breaks, and the request counts for nothing
 * - "lost answer": the request is carried out, then the connection breaks
 * - "server error": HTTP 500
 * - "no JSON": a page of HTML with HTTP 200
 * - "JSON as text": the right response, declared as plain text
 * - `result`: the call is refused with this code
 * - `spoil`: the right response, with an odd value in the place of one field or row
 * - `delay`: the right response, so many milliseconds late (a test rather holds the response back: `hold`)
 */
export type Fault =
  | 'no answer'
  | 'lost answer'
  | 'server error'
  | 'no JSON'
  | 'JSON as text'
  | { result: number; data?: unknown }
  | { spoil: Spoiling }
  | { delay: number };

interface Request {
  headers: IncomingHttpHeaders;
}

interface Expected {
  fault: Fault;
  times: number;
}

/** What goes wrong today, and which responses are held back. */
export class Faults {
  private expected = new Map<string, Expected>();
  private holds = new Map<string, { times: number; released: Promise<void>; waiting: Request[] }>();
  /** The requests that wait, of each hold that is not released yet. */
  private waiting = new Set<Request[]>();
  private onHeld: (() => void)[] = [];

  /** From now on, or only the next few times, the call with this path goes wrong. */
  expect(path: string, fault: Fault, times = Infinity) {
    this.expected.set(path, { fault, times });
  }

  /** Everything works again, or this one call. */
  settle(path?: string) {
    if (path === undefined) this.expected.clear();
    else this.expected.delete(path);
  }

  /** Holds this call's responses back, or only the next few, until the returned function is called. */
  hold(path: string, times = Infinity): () => void {
    let release = () => {};
    const hold = { times, released: new Promise<void>((resolve) => (release = resolve)), waiting: [] };
    this.holds.set(path, hold);
    this.waiting.add(hold.waiting);
    return () => {
      hold.times = 0;
      this.waiting.delete(hold.waiting);
      release();
    };
  }

  /** Resolves as soon as such a request is being held back. */
  async whenHeld(matches: (headers: IncomingHttpHeaders) => boolean): Promise<void> {
    while (![...this.waiting].flat().some(({ headers }) => matches(headers))) {
      await new Promise<void>((resolve) => this.onHeld.push(resolve));
    }
  }

  /** Waits while this path is held. */
  async whileHeld(path: string, request: Request): Promise<void> {
    const hold = this.holds.get(path);
    if (hold && hold.times > 0) {
      hold.times -= 1;
      hold.waiting.push(request);
      this.onHeld.splice(0).forEach((notify) => notify());
      await hold.released;
    }
  }

  /** What goes wrong with this request, once it is no longer held. */
  async next(path: string, request: Request): Promise<Fault | undefined> {
    await this.whileHeld(path, request);
    const found = this.expected.get(path);
    if (!found) return undefined;
    found.times -= 1;
    if (found.times <= 0) this.expected.delete(path);
    return found.fault;
  }
}
