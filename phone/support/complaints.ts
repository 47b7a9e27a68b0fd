// What fails a test besides its own assertions.
import { format } from 'node:util';

const misunderstood: string[] = [];
const logged: string[] = [];

/** Warnings of development builds that say nothing about the app. */
const harmless = /^(InteractionManager|Non-serializable values|WebView: `source.headers`)/;

/** For a request that the school doesn't understand. */
export const complain = (sentence: string): void => void misunderstood.push(sentence);

/** From now on the console's warnings and errors count too. */
export function watchConsole(): void {
  for (const level of ['warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...values) => {
      const text = format(...values).slice(0, 1500);
      if (!harmless.test(text)) logged.push(text);
    });
  }
}

/** Throws what has come since the last call. The school's sentences stand first: the rest mostly follows from them. */
export function expectNoComplaints(): void {
  expect([...misunderstood.splice(0), ...logged.splice(0)]).toEqual([]);
}
