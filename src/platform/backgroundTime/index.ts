import { Platform, type TurboModule, TurboModuleRegistry } from 'react-native';
import type { FinishInBackground } from './types';

export type * from './types';

interface BackgroundTask extends TurboModule {
  activateBackgroundTask(options: object): Promise<unknown>;
  deactivateBackgroundTask(options: object): Promise<unknown>;
}

/** The native half of react-native-compressor, without its JavaScript: the first request is made at start-up. */
const backgroundTask = () => TurboModuleRegistry.get<BackgroundTask>('Compressor');

/** One task runs at a time, and iOS may have ended it: a call that comes too early or too late rejects. */
const ignore = () => undefined;

/** Between two steps of one operation, in milliseconds. */
const pause = 2000;

/** So long a task runs for certain: iOS ends it half a minute after the app was left. */
const lasting = 20_000;

let underWay = 0;
let begunAt = 0;
let ending: ReturnType<typeof setTimeout> | undefined;

function begin(): void {
  clearTimeout(ending);
  underWay += 1;
  if (Date.now() - begunAt < lasting) return;
  begunAt = Date.now();
  backgroundTask()?.activateBackgroundTask({}).catch(ignore);
}

function end(): void {
  underWay -= 1;
  if (underWay > 0) return;
  ending = setTimeout(() => {
    begunAt = 0;
    backgroundTask()?.deactivateBackgroundTask({}).catch(ignore);
  }, pause);
}

/**
 * iOS suspends an app moments after it was left, and ends its connections: what was sent has arrived then, but its
 * response is lost. On request it waits half a minute.
 */
export const finishInBackground: FinishInBackground =
  Platform.OS === 'ios'
    ? (request) => {
        begin();
        return request.finally(end);
      }
    : (request) => request;
