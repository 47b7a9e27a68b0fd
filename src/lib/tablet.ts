/** So long is the shorter side of the smallest tablet, in points. */
const tabletSide = 600;

/** Whether a window of this size is a tablet's: large, or broad for its height. */
export function isTabletSize({ width, height }: { width: number; height: number }): boolean {
  const ratio = width / height;
  return Math.min(width, height) >= tabletSide || (width < height ? ratio > 0.75 : ratio < 1.77);
}
