import type { Drawing } from './types';

export type * from './types';

export const drawing: Drawing = {
  fontFamily: 'sans-serif',
  nativeAnimations: true,
  longColumn: {},
  setLanguage: () => undefined,
};
