import type { ScreenTable } from './screenOf';

/** A browser draws the first screen before it fetches the rest of the app. */
export async function fetchScreens(): Promise<ScreenTable> {
  // Brings what fetches the parts of the app that `import()` names.
  require('expo');
  return (await import('./screens')).screens;
}
