interface Row {
  width: number;
  fontSize: number;
  /** Free space at the left and right of each label. */
  padding: number;
}

/** A Chinese character is as wide as it is high, a bold Latin letter about three fifths of that. */
const widthOf = (text: string, fontSize: number) =>
  [...text].reduce((sum, character) => sum + (character > '\u2e80' ? 1 : 0.6), 0) * fontSize;

/** Whether labels can stand side by side in equal parts of a row, each on one line. */
export const fitInRow = (labels: string[], { width, fontSize, padding }: Row): boolean =>
  labels.every((label) => widthOf(label, fontSize) + 2 * padding <= width / labels.length);
