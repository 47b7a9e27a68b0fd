import { serialQueue } from '../../lib/serialQueue';
import { files } from '../files';
import type { VoiceRecorder } from './types';

/** Starts the microphone, and resolves with what ends it: that writes the file and returns its milliseconds. */
export type BeginRecording = (path: string) => Promise<() => Promise<number>>;

export function oneAtATime(begin: BeginRecording): VoiceRecorder {
  const inTurn = serialQueue();
  let running: { path: string; end: () => Promise<number> } | undefined;

  async function stop() {
    if (!running) throw new Error('Nothing is being recorded.');
    const { path, end } = running;
    running = undefined;
    return { path, duration: await end() };
  }
  const discard = () =>
    stop()
      .then(({ path }) => files.remove(path))
      .catch(() => undefined);

  return {
    start: (path) =>
      inTurn(async () => {
        await discard();
        running = { path, end: await begin(path) };
      }),
    stop: () => inTurn(stop),
    discard: () => inTurn(discard),
  };
}
