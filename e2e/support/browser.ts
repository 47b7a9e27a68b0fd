import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first is Chromium without windows, which costs the least processor time. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome-stable',
  'google-chrome',
  'chrome',
];

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The browser that CHROMIUM names, or the first one on the PATH; nothing when Playwright's own has to serve. */
export function findBrowser(): string | undefined {
  if (process.env['CHROMIUM']) return process.env['CHROMIUM'];
  const folders: string[] = (process.env['PATH'] ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

/** A second list takes the place of Playwright's own, so the first row repeats what matters of that. */
const disabledFeatures = [
  'DestroyProfileOnBrowserClose,HttpsUpgrades,LensOverlay,MediaRouter,OptimizationHints,PaintHolding,AimEnabled',
  // Each window would load the address bar's own web pages: a third of a short flow's processor time.
  'WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIOmniboxFullPopup,SpareRendererForSitePerProcess',
];

export const flowSwitches = [
  // Nothing outside the school answers, and that is known at once.
  '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1',
  // An animated scroll would run in real time, past the page's stopped clock.
  '--disable-smooth-scrolling',
  // An emulated graphics card, and a process for each web view, only cost time.
  '--disable-gpu',
  '--disable-site-isolation-trials',
  // A microphone that beeps and needs no permission, and sound without a first tap.
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  '--autoplay-policy=no-user-gesture-required',
  `--disable-features=${disabledFeatures.join()}`,
];
