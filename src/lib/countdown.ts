/**
 * Counts whole seconds down to 0. It counts towards an end time, because a phone's timers stand still while the person
 * looks for a code in the mail app.
 */
export class Countdown {
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** `onTick` gets the seconds that are left: at the start, then after each of them. */
  constructor(private readonly onTick: (secondsLeft: number) => void) {}

  /** Ends the count that is running, if any. */
  start(seconds: number): void {
    this.stop();
    this.tick(Date.now() + seconds * 1000, seconds);
  }

  stop(): void {
    clearTimeout(this.timer);
  }

  private tick(end: number, atMost: number): void {
    const now = Date.now();
    // A clock that was set back adds no time.
    const left = Math.max(0, Math.min(end - now, atMost * 1000));
    const seconds = Math.ceil(left / 1000);
    if (left > 0) this.timer = setTimeout(() => this.tick(now + left, seconds), left % 1000 || 1000);
    this.onTick(seconds);
  }
}
