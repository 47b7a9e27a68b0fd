import { AccessibilityInfo } from 'react-native';
import type { Rendering } from './types';

export type * from './types';

export const rendering: Rendering = {
  fontFamily: 'sans-serif',
  nativeAnimations: true,
  longColumn: {},
  selfContained: {},
  outOfReach: { 'aria-hidden': true },
  focus: (view) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus'),
  setLanguage: () => undefined,
};
