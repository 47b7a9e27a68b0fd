import type { ViewProps, ViewStyle } from 'react-native';
import type { Rendering } from './types';

export type * from './types';

const documentLanguage = { zh: 'zh-Hant', cn: 'zh-Hans', english: 'en' };

export const rendering: Rendering = {
  // The Latin letters of the phones first; Chinese characters come from what the browser keeps for the page's language.
  fontFamily: 'Roboto, -apple-system, "Segoe UI", "Noto Sans", "Helvetica Neue", Arial, sans-serif',
  nativeAnimations: false,
  // A flex column lays out all its children again when one changes; blocks keep their layout.
  longColumn: { display: 'block' as 'flex' },
  selfContained: { contain: 'content' } as ViewStyle,
  outOfReach: { inert: true } as ViewProps,
  focus(view) {
    const element = view as unknown as HTMLElement;
    if (element.contains(document.activeElement)) return;
    element.tabIndex = -1;
    element.style.outline = 'none';
    element.focus({ preventScroll: true });
  },
  setLanguage(language) {
    document.documentElement.lang = documentLanguage[language];
  },
};
