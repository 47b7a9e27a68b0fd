export interface StallTimer {
  /** Something has moved: the wait starts anew. Does nothing once the timer has fired or was stopped. */
  touch(): void;
  stop(): void;
}

/** Calls `onStall` once, when `ms` have passed without a `touch`. The wait starts at once. */
export function stallTimer(ms: number, onStall: () => void): StallTimer {
  let timer: ReturnType<typeof setTimeout> | undefined;

  const stop = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  const start = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      stop();
      onStall();
    }, ms);
  };

  start();
  return {
    touch() {
      if (timer !== undefined) start();
    },
    stop,
  };
}
