import type { AIPhoto } from '../records';
import { type TileRow, tileRows } from './albumRules';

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

/** One line of the results' list. */
export type Line = { kind: 'heading'; title: 'childPhoto' | 'otherPhoto'; count: number } | TileRow;

export const linesOf = ({ personalData, classData }: Sections, columns: number): Line[] => [
  { kind: 'heading', title: 'childPhoto', count: personalData.length },
  ...tileRows(personalData, columns),
  { kind: 'heading', title: 'otherPhoto', count: classData.length },
  ...tileRows(classData, columns),
];
