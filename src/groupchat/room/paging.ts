/** Which records of a group to ask for, counted from the newest. */
export interface PageWindow {
  offset: number;
  limit: number;
}

const pageSizes = [500, 500, 300, 300, 200, 200];

/** From the fourth page on the offsets advance by less than the limit: pages overlap. */
export function pageWindow(page: number): PageWindow {
  const sizes = Array.from({ length: page - 1 }, (_, index) => pageSizes[index] ?? 100);
  return { offset: sizes.reduce((sum, size) => sum + size, 0), limit: 500 };
}

export const refreshWindow: PageWindow = { offset: 0, limit: 50 };
