import type { Page } from '@playwright/test';
import type { Measure } from './bench';
import { flinging, type ListScreen, opening } from './shared/lists';

const sizes = { few: 'album of 20 photos', many: 'album of 1000 photos' } as const;

/** Opens a route on the school's only album; gives the milliseconds until one of its photos can be seen. */
const screen = (route: 'PhotoList' | 'PhotoCarousel', row: string): ListScreen => ({
  ...sizes,
  row,
  open: (page) =>
    page.evaluate(
      async ([name, picture]) => {
        const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
        const start = performance.now();
        window.rootComponent.state.navigator?.navigate(name as 'PhotoCarousel', {
          ...{
            albumId: '601',
            albumType: 'school',
            totalFile: 1000,
            downloadStatus: 'Y',
            viewBy: 'STUDENT',
            selectMode: false,
          },
          // The small album shows its last photo for it.
          photoIndex: 899,
          selectedPhotos: [],
          quality: 'medium',
          openBy: { _selectPhoto() {}, _deselectAll() {} },
        });
        while (!document.querySelector<HTMLImageElement>(picture)?.naturalWidth) await nextFrame();
        await nextFrame();
        return performance.now() - start;
      },
      [route, row] as const,
    ),
});

/** Pages through the whole album, and returns to its top. */
const loadAll = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    let grid = document.querySelector('img[src*="/photos/"]')!.parentElement!;
    while (!/auto|scroll/.test(getComputedStyle(grid).overflowY)) grid = grid.parentElement!;
    while (!grid.querySelector('img[src$="_1000.jpg"]')) {
      grid.scrollTop = grid.scrollHeight;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
    grid.scrollTop = 0;
  });

export const measure: Measure = async (bench) => [
  {
    what: 'frames missed while flinging through a grid of 1000 photos',
    value: await flinging(bench, screen('PhotoList', 'img[src*="/photos/"]'), loadAll),
    unit: '%',
    atMost: 5,
  },
  {
    what: 'opening the carousel on photo 900 of 1000, beside an album of 20',
    value: await opening(bench, screen('PhotoCarousel', '[data-testid=photo-pager] img')),
    unit: 'times',
    atMost: 2,
  },
];
