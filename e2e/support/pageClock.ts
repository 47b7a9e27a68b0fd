declare global {
  interface Window {
    /** Moves the page's clock from timer to timer, and lets the page come to rest after each. */
    runClock?(milliseconds: number): Promise<void>;
  }
}

/**
 * Replaces the page's date, timers and animation frames with a clock that stands still; what has no delay runs by itself.
 * Playwright's own clock can't wait for a response between two timers, and renders sixty frames a second.
 *
 * Runs in the page after `trackPageWork` and before the app, so it can use nothing from outside itself.
 */
export function installPageClock(start: number): void {
  const work = window.pageWork;
  if (!work) return;
  /** Few frames cost little; React Native's springs lose time in frames of more than 64 ms. */
  const frameLength = 62.5;

  // A reload goes on from where the clock stood. A web view's page has no storage.
  const storage = window === top && location.protocol === 'http:' ? sessionStorage : undefined;
  const origin = Number(storage?.getItem('clock') ?? start);
  let elapsed = 0;
  const now = () => origin + Math.floor(elapsed);

  performance.now = () => elapsed;
  Date.now = now;
  window.Date = new Proxy(Date, {
    construct: (target, args, subclass) => Reflect.construct(target, args.length > 0 ? args : [now()], subclass),
  });

  // Gestures take their velocity from the events' time stamps. With real ones, a busy machine's uneven moves turn a drag
  // into a fling in any direction. Moves with no time between them count as slow ones, each with a stamp of its own.
  const slowMove = 50;
  const realStamp = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!.get!;
  const stamps = new Map<number, number>();
  let last = { elapsed, stamp: 0 };
  for (const { prototype } of [MouseEvent, TouchEvent]) {
    Object.defineProperty(prototype, 'timeStamp', {
      get(this: Event) {
        // The pointer, mouse and touch events of one input share their real stamp.
        const input = realStamp.call(this) as number;
        if (!stamps.has(input)) {
          last = { elapsed, stamp: last.stamp + (elapsed - last.elapsed || slowMove) };
          stamps.set(input, last.stamp);
        }
        return stamps.get(input);
      },
    });
  }

  // Where the app waits a random time, so that many phones don't ask at once, it waits the shortest.
  const { random } = Math;
  Math.random = () => random() / 10;

  type Callback = (...args: unknown[]) => void;
  const timers = new Map<number, { due: number; run: () => void; every?: number }>();
  let lastId = 0;
  const fire = (id: number) => {
    const timer = timers.get(id);
    if (timer?.every) timer.due += timer.every;
    else timers.delete(id);
    try {
      timer?.run();
    } catch (error) {
      reportError(error);
    }
  };
  const add = (delay: number, run: () => void, every?: number) => {
    const id = ++lastId;
    timers.set(id, { due: elapsed + (delay > 0 ? delay : 0), run, every });
    if (!(delay > 0)) work.soon(() => fire(id));
    return id;
  };
  const clear = (id: number) => void timers.delete(id);

  let inFrame = false;
  const frame = (callback: Callback) => () => {
    inFrame = true;
    try {
      callback(elapsed);
    } finally {
      inFrame = false;
    }
  };

  Object.assign(window, {
    setTimeout: (callback: Callback, delay = 0, ...args: unknown[]) => add(Number(delay), () => callback(...args)),
    setInterval(callback: Callback, delay = 0, ...args: unknown[]) {
      const every = Math.max(1, Number(delay));
      return add(every, () => callback(...args), every);
    },
    // React's scheduler prefers this to a channel of its own, so its renders count as work.
    setImmediate: (callback: Callback, ...args: unknown[]) => add(0, () => callback(...args)),
    requestIdleCallback: (callback: Callback) => add(0, () => callback({ didTimeout: false, timeRemaining: () => 50 })),
    // A single frame comes at once; the further frames of an animation take time.
    requestAnimationFrame: (callback: Callback) =>
      add(inFrame ? frameLength - (elapsed % frameLength) : 0, frame(callback)),
    clearTimeout: clear,
    clearInterval: clear,
    clearImmediate: clear,
    cancelIdleCallback: clear,
    cancelAnimationFrame: clear,
  });

  window.runClock = async (milliseconds) => {
    const end = elapsed + milliseconds;
    work.forgetHeld();
    for (;;) {
      await work.idle();
      const [next] = [...timers].filter(([, { due }]) => due <= end).sort(([, a], [, b]) => a.due - b.due);
      if (!next) break;
      elapsed = Math.max(elapsed, next[1].due);
      fire(next[0]);
    }
    elapsed = end;
    storage?.setItem('clock', String(now()));
  };
}
