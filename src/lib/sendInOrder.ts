import { serialQueue } from './serialQueue';

const queues = new Map<string, ReturnType<typeof serialQueue>>();

/** Sends what concerns the same thing one after the other, from whichever screen or form. */
export function sendInOrder<T>(what: string, send: () => Promise<T>): Promise<T> {
  const queue = queues.get(what) ?? serialQueue();
  queues.set(what, queue);
  return queue(send);
}
