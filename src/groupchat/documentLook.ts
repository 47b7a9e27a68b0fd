import type { GlyphName } from '../ui';

export interface DocumentLook {
  color: string;
  glyph: GlyphName;
}

export const spreadsheet: DocumentLook = { color: '#1e8f0d', glyph: 'grid' };

const looks: [RegExp, DocumentLook][] = [
  [/\.(docx?|DOCX?)$/, { color: '#3285e3', glyph: 'document-text' }],
  [/\.(xlsx?|XLSX?)$/, spreadsheet],
  [/\.(pptx?|PPTX?)$/, { color: '#a3492a', glyph: 'easel' }],
  [/\.(pdf|PDF)$/, { color: '#d40000', glyph: 'reader' }],
];

/** Nothing for other kinds, and for an extension in mixed case. */
export const documentLook = (name: string): DocumentLook | undefined =>
  looks.find(([extension]) => extension.test(name))?.[1];
