import type { ScreenTable } from './screenOf';

/** A browser draws the first screen before it fetches the rest of the app. */
export async function fetchScreens(): Promise<ScreenTable> {
  // Installs the chunk loader, which `import()` needs.
  require('expo');
  return (await import('./screens')).screens;
}
