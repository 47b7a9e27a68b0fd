/** Whether a window of this size is a tablet's: broad for its height. */
export function isTabletSize({ width, height }: { width: number; height: number }): boolean {
  const ratio = width / height;
  return width < height ? ratio > 0.75 : ratio < 1.77;
}
