interface Row {
  width: number;
  fontSize: number;
  /** Free space at the left and right of each label. */
  padding: number;
}

/** A Chinese character is as wide as it is high, a bold Latin letter about three fifths of that, a capital one more. */
const shareOf = (character: string) => (character > '\u2e80' ? 1 : /[A-Z]/.test(character) ? 0.72 : 0.6);

const widthOf = (text: string, fontSize: number) =>
  [...text].reduce((sum, character) => sum + shareOf(character), 0) * fontSize;

/** Whether labels can stand side by side in equal parts of a row, each on one line. */
export const fitInRow = (labels: string[], { width, fontSize, padding }: Row): boolean =>
  labels.every((label) => widthOf(label, fontSize) + 2 * padding <= width / labels.length);

/** The largest size from `largest` down to `smallest` at which a text stays on one line. */
export const sizeToFit = (text: string, width: number, largest: number, smallest: number): number =>
  Math.max(smallest, Math.min(largest, Math.floor(width / widthOf(text, 1))));

/** How many lines a text takes: it breaks between words, and beside any Chinese character. */
export function countLines(text: string, { width, fontSize }: Pick<Row, 'width' | 'fontSize'>): number {
  let lines = 1;
  let line = '';
  for (const part of text.match(/[\u2e80-\uffff]|[^\s\u2e80-\uffff]+\s*/g) ?? []) {
    const longer = line + part;
    const fits = widthOf(longer.trimEnd(), fontSize) <= width;
    if (!fits && line !== '') lines += 1;
    line = fits ? longer : part;
  }
  return lines;
}
