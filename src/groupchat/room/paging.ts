const pageSizes = [500, 500, 300, 300, 200, 200];

/** From the fourth page on the offsets advance by less than the limit: pages overlap. */
export function pageWindow(page: number): { offset: number; limit: number } {
  const sizes = Array.from({ length: page - 1 }, (_, index) => pageSizes[index] ?? 100);
  return { offset: sizes.reduce((sum, size) => sum + size, 0), limit: 500 };
}

export const refreshWindow = { offset: 0, limit: 50 };
