import type { AIPhoto } from '../records';

/** The analysis results. A photo is in one of the two lists. */
export interface Sections {
  /** The child's photos. */
  personalData: AIPhoto[];
  /** The album's other ones. */
  classData: AIPhoto[];
}

export function sectionsOf(found: AIPhoto[], all: AIPhoto[]): Sections {
  const personalPhotoIds = new Set(found.map(({ id }) => id));
  return {
    personalData: found.map((photo) => ({ ...photo, type: 'odd' })),
    classData: all.filter(({ id }) => !personalPhotoIds.has(id)).map((photo) => ({ ...photo, type: 'even' })),
  };
}

/** One line of the results' list: a section's heading, or its tiles from the position `start` on. */
export type Line =
  | { kind: 'heading'; title: 'childPhoto' | 'otherPhoto'; count: number }
  | { kind: 'tiles'; start: number; photos: AIPhoto[] };

export function linesOf({ personalData, classData }: Sections, columns: number): Line[] {
  const section = (title: 'childPhoto' | 'otherPhoto', photos: AIPhoto[]): Line[] => [
    { kind: 'heading', title, count: photos.length },
    ...Array.from({ length: Math.ceil(photos.length / columns) }, (_, line): Line => {
      const start = line * columns;
      return { kind: 'tiles', start, photos: photos.slice(start, start + columns) };
    }),
  ];
  return [...section('childPhoto', personalData), ...section('otherPhoto', classData)];
}
