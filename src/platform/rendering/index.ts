import type { Rendering } from './types';

export type * from './types';

export const rendering: Rendering = {
  fontFamily: 'sans-serif',
  nativeAnimations: true,
  longColumn: {},
  setLanguage: () => undefined,
};
