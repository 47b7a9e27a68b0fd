import type { SystemName } from '../../platform/system';
import { headerHeight } from '../../ui/scale';
import type { RootState } from '../rootState';

interface Size {
  width: number;
  height: number;
}

/** What the phone tells when the first screen lays itself out. */
export interface Layout {
  os: SystemName;
  window: Size;
  /** The first screen's own view. */
  view: Size;
  /** The system's name for how the device is held, as "LANDSCAPE-LEFT" or "UNKNOWN". */
  orientationName: string;
  /** Asked on iOS alone; Android shows what it covers by the view's height. */
  insets: { top: number; bottom: number };
}

export type Metrics = Pick<
  RootState,
  'orientation' | 'screenWidth' | 'screenHeight' | 'safeScreenWidth' | 'safeScreenHeight' | 'statusBarHeight'
>;

/** The same sides, so that they lie as the device is held. */
function turned({ width, height }: Size, orientation: string): Size {
  const long = Math.max(width, height);
  const short = Math.min(width, height);
  if (orientation === 'portrait') return { width: short, height: long };
  if (orientation === 'landscape') return { width: long, height: short };
  return { width, height };
}

/** The sizes that every screen is laid out with; nothing for a window or a view that is too narrow to be real. */
export function measure(layout: Layout, present: RootState['orientation']): Metrics | null {
  const name = layout.orientationName.toLowerCase();
  const held = name === 'unknown' ? present : (name.split('-')[0] ?? '');
  const screen = turned(layout.window, held);
  const view = turned(layout.view, held);

  const known = held === 'portrait' || held === 'landscape';
  const statusBarHeight =
    layout.os === 'ios' ? (known ? Math.trunc(layout.insets.top) : 0) : screen.height - view.height;
  const bottom = layout.os === 'ios' && held === 'portrait' ? Math.trunc(layout.insets.bottom) : 0;

  if (screen.width <= 100 || view.width <= 100) return null;
  return {
    orientation: screen.width <= screen.height ? 'portrait' : 'landscape',
    screenWidth: screen.width,
    screenHeight: screen.height,
    safeScreenWidth: view.width,
    safeScreenHeight: screen.height - statusBarHeight - headerHeight(layout.os) - bottom,
    statusBarHeight,
  };
}

/** The start-up icon's side, as a share of the screen's width. */
export const iconShare = (tablet: boolean, orientation: string): number => {
  if (orientation === 'landscape') return 1 / 8;
  return tablet && orientation === 'portrait' ? 1 / 6 : 1 / 4;
};
