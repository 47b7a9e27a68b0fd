/**
 * How a call can go wrong.
 *
 * - "no answer": the connection breaks
 * - "server error": HTTP 500
 * - "no JSON": a page of HTML with HTTP 200
 * - "JSON as text": the right response, declared as plain text
 * - `result`: the call is refused with this code
 * - `delay`: the right response, so many milliseconds late (a test rather holds the response back: `hold`)
 */
export type Fault =
  'no answer' | 'server error' | 'no JSON' | 'JSON as text' | { result: number; data?: unknown } | { delay: number };

interface Expected {
  fault: Fault;
  times: number;
}

/** What goes wrong today, and which responses are held back. */
export class Faults {
  private expected = new Map<string, Expected>();
  private held = new Map<string, Promise<void>>();

  /** From now on, or only the next few times, the call with this path goes wrong. */
  expect(path: string, fault: Fault, times = Infinity) {
    this.expected.set(path, { fault, times });
  }

  /** Everything works again, or this one call. */
  settle(path?: string) {
    if (path === undefined) this.expected.clear();
    else this.expected.delete(path);
  }

  /** Holds this call's responses back until the returned function is called. */
  hold(path: string): () => void {
    let release = () => {};
    this.held.set(path, new Promise((resolve) => (release = resolve)));
    return () => {
      this.held.delete(path);
      release();
    };
  }

  async next(path: string): Promise<Fault | undefined> {
    await this.held.get(path);
    const found = this.expected.get(path);
    if (!found) return undefined;
    found.times -= 1;
    if (found.times <= 0) this.expected.delete(path);
    return found.fault;
  }
}
