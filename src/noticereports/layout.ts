import type { RootState } from '../shell';
import { barHeights, type PaneFrame } from '../ui';

/** The screen less its status bar, header and bottom bar. */
export function contentArea({ screenWidth, screenHeight }: Readonly<RootState>): PaneFrame {
  const { statusBarHeight, toolBarHeight, bottomBarHeight } = barHeights();
  return { top: 0, width: screenWidth, height: screenHeight - statusBarHeight - toolBarHeight - bottomBarHeight };
}
