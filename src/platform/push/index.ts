import { apple } from './apple';
import { google } from './google';
import type { Push } from './types';

export type * from './types';

export const push: Push = { apple, google };
