import { line } from './line';
import type { Log } from './types';

export type * from './types';

export const rnLog: Log = (tag, value) => console.debug(line(tag, value));
