import { wait } from '../lib/wait';

/** As long as a screen takes to slide in, or a picker to go. It runs on when the screen closes. */
export const beforeFetch = (): Promise<void> => wait(550);
